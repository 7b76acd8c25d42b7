import { type RefObject, useEffect, useLayoutEffect, useState } from "react";

/** For each open box, what had the focus before; behind it, what had it before the box that held that one. */
const waysBack = new WeakMap<Element, readonly Element[]>();

/**
 * The element takes the focus when it appears, unless something inside has it, and gives it back when it goes: to what
 * had it, or else to the opener.
 */
export function useFocusReturn(element: RefObject<HTMLElement | null>, opener?: Element) {
  // Read before anything inside takes the focus by itself.
  const [wayBack] = useState(() => findWayBack(opener));

  useLayoutEffect(() => {
    const box = element.current!;
    waysBack.set(box, wayBack);
    if (!box.contains(document.activeElement)) box.focus({ preventScroll: true });
  }, [element, wayBack]);

  // Once the element is gone. Who went on to something else stays there.
  useEffect(
    () => () => {
      if (document.activeElement && document.activeElement !== document.body) return;
      const target = wayBack.find(({ isConnected }) => isConnected);
      if (target instanceof HTMLElement) target.focus({ preventScroll: true });
    },
    [wayBack],
  );
}

function findWayBack(opener?: Element) {
  const { activeElement } = document;
  // Some browsers leave the focus alone when a button is pressed.
  if (!activeElement || activeElement === document.body) return opener ? [opener] : [];
  return [activeElement, ...findWayAround(activeElement)];
}

function findWayAround(element: Element | null): readonly Element[] {
  if (!element) return [];
  return waysBack.get(element) ?? findWayAround(element.parentElement);
}
