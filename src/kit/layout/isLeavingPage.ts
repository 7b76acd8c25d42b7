/** As long as the change from one page to another takes. */
const timeToLeave = 600;

let left = Number.NEGATIVE_INFINITY;

/**
 * Whether a page is on its way out already; asking marks the beginning of the next way back. A second press in the middle
 * of a change would leave a page on screen that is not the address's.
 */
export function isLeavingPage() {
  const isLeaving = performance.now() - left < timeToLeave;
  if (!isLeaving) left = performance.now();
  return isLeaving;
}
