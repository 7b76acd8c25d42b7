const focusable =
  "a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), iframe, [tabindex]:not([tabindex='-1'])";

/** Where the Tab key stops inside an element, in order. Of a group of radio buttons that is one only. */
function listTabStops(box: HTMLElement) {
  const elements = [...box.querySelectorAll<HTMLElement>(focusable)].filter(
    (element) => element.tabIndex >= 0 && element.getClientRects().length > 0,
  );
  const radios = elements.filter((element) => element instanceof HTMLInputElement && element.type === "radio");
  return elements.filter((element) => !radios.includes(element) || element === findStop(element, radios));
}

function findStop(radio: HTMLElement, radios: HTMLElement[]) {
  const group = radios.filter((other) => other.getAttribute("name") === radio.getAttribute("name"));
  return (
    group.find((other) => other === document.activeElement) ??
    group.find((other) => other.matches(":checked")) ??
    group[0]
  );
}

/** Whether the Tab key would now leave the element. */
export function leavesWithTab(event: KeyboardEvent, box: HTMLElement) {
  const stops = listTabStops(box);
  const { activeElement } = document;
  // The entries of a menu are reached by the arrow keys alone.
  if (!box.contains(activeElement) || stops.length === 0) return true;
  if (activeElement === box) return event.shiftKey;
  return activeElement === (event.shiftKey ? stops[0] : stops.at(-1));
}

/** Leads the Tab key from the one end of the element to the other. */
export function keepTabInside(event: KeyboardEvent, box: HTMLElement) {
  if (!leavesWithTab(event, box)) return;
  event.preventDefault();
  const stops = listTabStops(box);
  ((event.shiftKey ? stops.at(-1) : stops[0]) ?? box).focus();
}
