import { isFirebaseError } from "@/core/session/isFirebaseError";
import { firebaseAuthFormErrors } from "./firebaseAuthFormErrors";

export interface SignInFieldError {
  field: "email" | "password";
  code: string;
}

const { oobCodeErrors, updatePasswordErrors, ...formErrors } = firebaseAuthFormErrors;
const errors: Record<string, Partial<Record<SignInFieldError["field"], string>>> = formErrors;

/** The field of a sign-in or sign-up form that a refusal of the sign-in service belongs to, if any. */
export function findSignInFieldError(error: unknown): SignInFieldError | undefined {
  const found = isFirebaseError(error) ? errors[error.code] : undefined;
  if (found?.email) return { field: "email", code: found.email };
  return found?.password ? { field: "password", code: found.password } : undefined;
}
