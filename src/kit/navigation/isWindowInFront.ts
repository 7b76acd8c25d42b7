/** Whether the focus is in a window over the page, which may have an address of its own: the page below stays as it was. */
export function isWindowInFront() {
  return Boolean(document.activeElement?.closest("[aria-modal]"));
}
