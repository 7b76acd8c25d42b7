let isEnding = false;

/** What is sent now must outlast the page, or the browser calls it off. */
export function isPageEnding() {
  return isEnding;
}

/** Some fields save themselves when they are left; a reload or a closed tab leaves them without a word. */
export function leaveFieldsAtPageEnd() {
  window.addEventListener("pagehide", () => {
    isEnding = true;
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  });
  window.addEventListener("pageshow", () => {
    isEnding = false;
  });
}
