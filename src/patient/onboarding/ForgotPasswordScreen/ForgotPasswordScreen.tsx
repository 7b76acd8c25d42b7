/** Comes with its own screen. */
export function ForgotPasswordScreen() {
  return null;
}
