/*
 * Recognizes a sign-in error by its string code and message; null gives false.
 */
import type { SignInError } from "./AuthContext";

export function isFirebaseError(value: unknown): value is SignInError {
  const { code, message } = (value ?? {}) as { code?: unknown; message?: unknown };
  return typeof code === "string" && typeof message === "string";
}
