import { isValidEmail } from "./emailHelpers";

/** From field to error code, for an address that somebody only uses. */
export function validateEmail(email: string): { email?: "required" | "invalid" } {
  const trimmed = email.trim();
  if (!trimmed) return { email: "required" };
  return isValidEmail(trimmed) ? {} : { email: "invalid" };
}
