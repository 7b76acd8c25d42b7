/** Whether an adjustment takes more off a bill than there is to pay. Both in cents. */
export function isBelowNothing(adjustment: number, billed: number) {
  return adjustment < 0 && billed + adjustment < 0;
}
