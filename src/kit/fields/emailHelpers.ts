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
 * address: its protection against listing addresses must be off. A check that could not be made lets the form go on,
 * since the back end refuses a taken address by itself.
 */
export async function isEmailAvailable(email: string) {
  try {
    return (await fetchSignInMethodsForEmail(getFirebaseAuth(), email)).length === 0;
  } catch (error) {
    reportError(error);
    return true;
  }
}
