import { focusPlace } from "./focusPlace";

/**
 * For people at the keyboard: where the focused element goes away or is disabled, the browser lets the focus fall to the
 * page. It then returns to the element as soon as that can be used again, or goes to what stands in its place now.
 */
export function keepFocusPlace() {
  /** What has the focus, or has lost it without anybody's doing. */
  let held = findHeld();
  let place: (() => Element | null) | undefined;

  document.addEventListener("focusin", () => {
    held = findHeld();
    place = undefined;
  });
  document.addEventListener("focusout", ({ target }) => {
    // By then it is known whether it goes away.
    queueMicrotask(() => {
      if (isFocusLost() && isUsable(target as Element)) held = undefined;
    });
  });

  const restore = () => {
    if (!held || !isFocusLost()) return;
    const target = held.isConnected ? held : findSuccessor(held, place?.());
    if (target instanceof HTMLElement && isUsable(target)) focusPlace(target);
  };

  new MutationObserver((changes) => {
    if (!held || !isFocusLost()) return;
    const removal = changes.find(({ removedNodes }) => [...removedNodes].some((node) => node.contains(held!)));
    if (removal) place = () => findPlace(removal);
    // What closes or opens by the same change takes the focus first.
    setTimeout(restore, 50);
  }).observe(document.body, { subtree: true, childList: true, attributeFilter: ["disabled"] });
}

function findHeld() {
  const { activeElement } = document;
  return activeElement?.matches(":focus-visible") ? activeElement : undefined;
}

function isFocusLost() {
  return !document.activeElement || document.activeElement === document.body;
}

function isUsable(element: Element) {
  return element.isConnected && !element.matches(":disabled");
}

/** What stands now where something was removed, or what held it. */
function findPlace({ target, previousSibling }: MutationRecord) {
  if (!(target instanceof Element) || !target.isConnected) return null;
  const before = previousSibling?.isConnected ? (previousSibling as Element | Text) : undefined;
  const place = (before ? before.nextElementSibling : target.firstElementChild) ?? target.lastElementChild;
  // Who presses Enter once more doesn't mean the button that has taken the place of another.
  return place && !place.matches("a, button") ? place : target;
}

/** In a table the same control of the next row, so that one after the other can be ticked. */
function findSuccessor(held: Element, place: Element | null | undefined) {
  const column = held.closest("td")?.cellIndex;
  if (!(place instanceof HTMLTableRowElement) || column === undefined) return place;
  return place.cells[column]?.querySelector("input[type=checkbox], [role=combobox]") ?? place;
}
