const spinner = document.getElementById("first-spinner");

/** It turns until something is drawn, and never again: a page that is left blank on purpose stays blank. */
export function endFirstSpinner() {
  spinner?.remove();
}

export function endFirstSpinnerAtFirstDrawing(root: Element) {
  const observer = new MutationObserver(() => {
    // A page may be nothing but text.
    if (!root.hasChildNodes()) return;
    observer.disconnect();
    endFirstSpinner();
  });
  observer.observe(root, { childList: true });
}
