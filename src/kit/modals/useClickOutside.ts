import { type RefObject, useEffect, useEffectEvent, useRef } from "react";
import { useOpeningOrder } from "./useOpeningOrder";

interface Box {
  order: number;
  hold: (event: Event) => boolean;
}

const boxes: Box[] = [];

/**
 * Calls the handler for every press outside the element, before what is pressed hears of it. A phone tells each press
 * twice, as a touch and as a mouse, and an absent element has no inside: handlers look at their own open state first.
 * Whatever opened last hears first; where the handler answers `false` the element stays, and what it opened from.
 *
 * Menus and windows opened from inside the element stand elsewhere in the document. With the returned attributes on the
 * element their presses count as inside.
 */
export function useClickOutside(element: RefObject<Element | null>, handler: (event: Event) => boolean) {
  const order = useOpeningOrder();
  const isInside = useRef(false);
  const handlePress = useEffectEvent(
    (event: Event) => isInside.current || element.current?.contains(event.target as Node) || handler(event),
  );

  useEffect(() => {
    // The first event of every press; whoever drew the pressed element hears of it after the document does.
    const beginPress = () => {
      isInside.current = false;
    };
    const box: Box = { order, hold: (event) => !handlePress(event) };
    if (boxes.length === 0) changeListeners("addEventListener");
    boxes.push(box);
    boxes.sort((one, other) => other.order - one.order);
    document.addEventListener("pointerdown", beginPress, true);
    return () => {
      boxes.splice(boxes.indexOf(box), 1);
      if (boxes.length === 0) changeListeners("removeEventListener");
      document.removeEventListener("pointerdown", beginPress, true);
    };
  }, [order]);

  return {
    onPointerDownCapture: () => {
      isInside.current = true;
    },
  };
}

function changeListeners(change: "addEventListener" | "removeEventListener") {
  for (const press of ["mousedown", "touchstart"]) document[change](press, handleAnyPress, true);
}

function handleAnyPress(event: Event) {
  // Toasts stand above all of them: whoever puts one away goes on below it.
  if ((event.target as Element).closest("[aria-live]")) return;
  [...boxes].some((box) => box.hold(event));
}
