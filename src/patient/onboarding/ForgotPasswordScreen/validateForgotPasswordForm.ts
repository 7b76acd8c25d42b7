import { validateEmail } from "@/kit/fields/validateEmail";

export interface ForgotPasswordFormValues {
  email: string;
}

/** From field to error code. */
export function validateForgotPasswordForm({ email }: ForgotPasswordFormValues) {
  return validateEmail(email);
}
