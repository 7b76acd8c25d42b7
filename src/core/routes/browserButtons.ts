type Listener = (event: Event) => void;

let listener: Listener | undefined;
let areUsed = false;

/** Begins before the router does, which would otherwise hear first. */
export function watchBrowserButtons() {
  window.addEventListener("popstate", (event) => {
    areUsed = true;
    listener?.(event);
  });
}

/** Whether any way in this visit was one back or forward: the router calls the first page of a visit by the same name. */
export function areBrowserButtonsUsed() {
  return areUsed;
}

/** One listener hears of the browser's back and forward buttons first, and may keep the event from all others. */
export function hearBrowserButtons(first?: Listener) {
  listener = first;
}
