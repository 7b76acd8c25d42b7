/**
 * The second click of a double click is meant for what the first one has pressed. Whatever lies there by then (the next
 * row of a list, the button below a window that has closed, another page) isn't pressed by it. A key that is held down
 * neither goes on with what has the focus next, nor presses a button again and again.
 */
export function ignoreStrayClicks() {
  let pressed: Element | undefined;
  let entered: Element | null = null;

  const handlePress = (event: MouseEvent) => {
    const control = findControl(event.target as Element);
    // The keyboard's presses count no clicks.
    if (event.detail < 2) pressed = control;
    else if (pressed !== control) ignore(event);
  };
  const handleKey = (event: KeyboardEvent) => {
    if (event.key !== "Enter" && event.key !== " ") return;
    const { activeElement } = document;
    if (!event.repeat) entered = activeElement;
    else if (entered !== activeElement || activeElement?.matches("button, a")) ignore(event);
  };
  window.addEventListener("mousedown", handlePress, true);
  window.addEventListener("click", handlePress, true);
  window.addEventListener("keydown", handleKey, true);
}

function ignore(event: Event) {
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** A press on a label is one on its field. */
function findControl(element: Element) {
  return element.closest("label")?.control ?? element.closest("button, a, [role=button]") ?? element;
}
