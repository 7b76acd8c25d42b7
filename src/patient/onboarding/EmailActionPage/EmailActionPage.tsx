/** Comes with its own screen. */
export function EmailActionPage() {
  return null;
}
