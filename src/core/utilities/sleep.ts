/**
 * Lets a caller wait, half a second unless told otherwise; nothing cancels the timer.
 */
export function sleep(milliseconds = 500) {
  return new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
}
