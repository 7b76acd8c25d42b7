type Listener = (event: Event) => void;

let listener: Listener | undefined;

/** Begins before the router does, which would otherwise hear first. */
export function watchBrowserButtons() {
  window.addEventListener("popstate", (event) => listener?.(event));
}

/** One listener hears of the browser's back and forward buttons first, and may keep the event from all others. */
export function hearBrowserButtons(first?: Listener) {
  listener = first;
}
