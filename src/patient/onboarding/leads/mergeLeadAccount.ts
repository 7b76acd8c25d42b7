import type { User } from "firebase/auth";
import { sendRequest } from "@/core/functions/sendRequest";
import { getLanguage } from "@/core/translation/getLanguage";

/** Moves what a lead's account holds into the account of the person who has now signed in. */
export async function mergeLeadAccount(user: User, originAccountToken: string) {
  const token = await user.getIdToken(true);
  await sendRequest("/patientHttp/mergeLeadAccount", {
    method: "POST",
    headers: {
      "accept-language": getLanguage(),
      authorization: `Bearer ${token}`,
      "content-type": "application/json",
    },
    body: JSON.stringify({ originAccountToken }),
  });
}
