/** Nobody's presses wait longer, even if no way back ever ends. */
const longestWait = 1000;

/**
 * For a way back within the page: a press that led to another one would be undone by it. Returns what sends the last press
 * afterwards, and lets the next ones through.
 */
export function holdPresses() {
  let held: HTMLElement | undefined;

  const hold = (event: MouseEvent) => {
    const pressed = (event.target as Element).closest<HTMLElement>("a, button");
    if (!pressed || event.ctrlKey || event.metaKey || event.shiftKey) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    held = pressed;
  };
  const release = () => {
    clearTimeout(timer);
    window.removeEventListener("click", hold, true);
    const pressed = held;
    held = undefined;
    // The router hears of the way back first.
    if (pressed) setTimeout(() => pressed.click());
  };

  window.addEventListener("click", hold, true);
  const timer = setTimeout(release, longestWait);
  return release;
}
