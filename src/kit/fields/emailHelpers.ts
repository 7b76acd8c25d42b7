import { fetchSignInMethodsForEmail } from "firebase/auth";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";

const atom = "[a-zA-Z0-9!#$%&'*+/=?^_`{|}~-]+";
const label = "[a-zA-Z0-9](?:[a-zA-Z0-9-]*[a-zA-Z0-9])?";

export const emailRegex = new RegExp(`^${atom}(?:\\.${atom})*@(?:${label}\\.)+${label}$`);

export function isValidEmail(text: string) {
  return emailRegex.test(text);
}

/**
 * Tells whether nobody signs in with the address yet. Only true while the sign-in project tells the methods of an
 * address: its protection against listing addresses must be off.
 */
export async function isEmailAvailable(email: string) {
  const methods = await fetchSignInMethodsForEmail(getFirebaseAuth(), email);
  return methods.length === 0;
}

/** For a field whose address must be free. A check that could not be made lets the form go on to the back end. */
export const availableEmailRule = {
  validate: async (email: string) => {
    const isAvailable = await isEmailAvailable(email).catch((error) => {
      reportError(error);
      return true;
    });
    return isAvailable || "already-in-use-no-link";
  },
};
