const spinner = document.getElementById("first-spinner");

/** It turns until something is drawn, and never again: a page that is left blank on purpose stays blank. */
export function endFirstSpinner() {
  spinner?.remove();
}

export function endFirstSpinnerAtFirstDrawing(root: Element) {
  const observer = new MutationObserver(() => {
    if (root.childElementCount === 0) return;
    observer.disconnect();
    endFirstSpinner();
  });
  observer.observe(root, { childList: true });
}
