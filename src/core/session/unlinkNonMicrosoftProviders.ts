import { type User, unlink } from "firebase/auth";
import { fail } from "../utilities/fail";

/** Staff who sign in with Microsoft have no other way in. */
export async function unlinkNonMicrosoftProviders(user: User) {
  const providers = (user.providerData ?? []).filter(Boolean).map(({ providerId }) => providerId || fail());
  if (!providers.includes("microsoft.com")) return;
  for (const provider of providers) {
    if (provider !== "microsoft.com") await unlink(user, provider);
  }
}
