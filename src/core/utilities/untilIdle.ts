/** Resolves when the page has nothing else to do, or after a second at the latest. */
export function untilIdle() {
  return new Promise<void>((resolve) => {
    if ("requestIdleCallback" in window) window.requestIdleCallback(() => resolve(), { timeout: 1000 });
    else setTimeout(resolve, 50);
  });
}
