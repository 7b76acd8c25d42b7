import { findLayer } from "./findLayer";
import { focusPlace } from "./focusPlace";

/** In milliseconds: a key pressed again so soon was meant for what the first press has taken away. */
const longestDoublePress = 500;

/**
 * For people at the keyboard: where the focused element goes away or is disabled, the browser lets the focus fall to the
 * page. It then returns to the element as soon as that can be used again, or goes to what stands in its place now. After a
 * menu or a window the same holds for what opened it.
 */
export function keepFocusPlace() {
  /** What had the focus, the latest last, as long as nobody has left it on purpose. */
  let trail = listFocused();
  const removals = new WeakMap<Element, MutationRecord>();
  /** What has got the focus in the place of something else. */
  let successor: Element | undefined;
  // This code is fetched at the first one.
  let lastPress = performance.now();

  const forget = () => {
    trail = [];
  };
  document.addEventListener("focusin", () => {
    trail = [...trail, ...listFocused()].slice(-30);
  });
  document.addEventListener("pointerdown", forget, true);
  // Behind its last control the Tab key leaves the page.
  document.addEventListener("keydown", ({ key }) => key === "Tab" && setTimeout(() => isFocusLost() && forget()), true);

  const restore = () => {
    if (!isFocusLost()) return;
    const targets = trail.map((element) =>
      element.isConnected && !findLeftRow(element) ? element : findSuccessor(element, removals.get(element)),
    );
    // A modal that opens takes the focus from its button. Given back there, the phone framework would lead it on to the
    // modal's "Close": the next Enter would close what has just opened.
    const layer = findLayer();
    const target = targets.findLast(
      (element) => element && layer.contains(element) && element.getClientRects().length > 0,
    );
    // What is disabled may be on its way back.
    if (!(target instanceof HTMLElement) || target.matches(":disabled")) return;
    successor = trail.includes(target) ? undefined : target;
    focusPlace(target);
  };
  const handlePress = (event: KeyboardEvent) => {
    if (event.key !== "Enter" && event.key !== " ") return;
    if (event.target === successor && event.timeStamp - lastPress < longestDoublePress) {
      event.preventDefault();
      event.stopPropagation();
    } else lastPress = event.timeStamp;
  };
  document.addEventListener("keydown", handlePress, true);

  new MutationObserver((changes) => {
    for (const element of trail) {
      if (element.isConnected || removals.has(element)) continue;
      const removal = changes.find(({ removedNodes }) => [...removedNodes].some((node) => node.contains(element)));
      if (removal) removals.set(element, removal);
    }
    // What closes or opens by the same change takes the focus first.
    if (trail.length > 0 && isFocusLost()) setTimeout(restore, 50);
  }).observe(document.body, { subtree: true, childList: true, attributeFilter: ["disabled", "inert"] });
}

function listFocused() {
  const { activeElement } = document;
  return activeElement?.matches(":focus-visible") ? [activeElement] : [];
}

function isFocusLost() {
  const { activeElement } = document;
  return !activeElement || activeElement === document.body || Boolean(findLeftRow(activeElement));
}

/** A row that only keeps its place under somebody's hand takes no keys. */
function findLeftRow(element: Element) {
  return element.closest("tr[inert], li[inert]");
}

/** What stands in the place of a removed element. In a table it is the same control of the next row, to tick on. */
function findSuccessor(element: Element, removal?: MutationRecord) {
  const row = findLeftRow(element);
  const place = row ? findNextRow(row) : removal && findPlace(element, removal);
  const column = element.closest("td")?.cellIndex;
  if (!(place instanceof HTMLTableRowElement) || column === undefined) return place;
  return place.cells[column]?.querySelector("input[type=checkbox], [role=combobox]") ?? place;
}

function findNextRow(row: Element) {
  const rows = [...row.parentElement!.children];
  const isThere = (other: Element) => !other.matches("[inert]");
  return rows.slice(rows.indexOf(row)).find(isThere) ?? rows.findLast(isThere);
}

function findPlace(element: Element, removal: MutationRecord) {
  const target = removal.target as Element;
  // Menus and windows stand apart from the page, and leave no place in it.
  const isOfWindow = element.closest("ion-modal") || target.matches("body, ion-app, ion-modal");
  if (isOfWindow || !target.isConnected) return undefined;
  const before = removal.previousSibling?.isConnected && (removal.previousSibling as Element | Text);
  const place = (before ? before.nextElementSibling : target.firstElementChild) ?? target.lastElementChild;
  // Who presses Enter once more doesn't mean the button that has taken the place of another.
  if (place && !place.matches("a, button, ion-content")) return place;
  // With the focus on its scrolling content, the Tab key would pass over all that is in it.
  return target.matches("ion-content") ? target.parentElement : target;
}
