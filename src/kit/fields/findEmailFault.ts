import { isEmailAvailable } from "./emailHelpers";
import { validateEmail } from "./validateEmail";

/** Why nobody can get an account at an address; true when somebody can. */
export async function findEmailFault(email: string) {
  const fault = validateEmail(email).email;
  if (fault) return fault;
  return (await isEmailAvailable(email.trim())) || "already-in-use-no-link";
}
