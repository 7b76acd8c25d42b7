/** Comes with its own screen. */
export function EmailVerificationRoute() {
  return null;
}
