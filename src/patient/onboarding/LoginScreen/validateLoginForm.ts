/*
 * Joins the error codes of both fields into one object, which stays empty when the values pass.
 */
import { validateEmail } from "@/kit/fields/validateEmail";

export interface LoginFormValues {
  email: string;
  password: string;
  rememberMe: boolean;
}

/** From field to error code. */
export function validateLoginForm({ email, password }: LoginFormValues) {
  // Spreading false adds no key. A password of spaces counts as given, since it is not trimmed.
  return { ...validateEmail(email), ...(!password && { password: "required" }) };
}
