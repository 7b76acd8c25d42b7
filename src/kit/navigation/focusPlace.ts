/** Gives the focus to something that isn't a control, such as a page or a row: the Tab key goes on from there. */
export function focusPlace(element: HTMLElement) {
  if (element.tabIndex < 0 && !element.hasAttribute("tabindex")) {
    element.tabIndex = -1;
    // Otherwise every press of the mouse inside would lead the focus here.
    element.addEventListener("blur", () => element.removeAttribute("tabindex"), { once: true });
  }
  element.focus({ preventScroll: true });
}
