import { type RefObject, useEffect, useRef } from "react";

/**
 * Calls the handler for every press outside the element, before what is pressed hears of it. A phone tells each press
 * twice, as a touch and as a mouse, and an absent element has no inside: handlers look at their own open state first.
 *
 * Menus and windows opened from inside the element stand elsewhere in the document. With the returned attributes on the
 * element their presses count as inside.
 */
export function useClickOutside(element: RefObject<Element | null>, handler: (event: Event) => void) {
  const isInside = useRef(false);
  const latestHandler = useRef(handler);
  useEffect(() => {
    latestHandler.current = handler;
  });

  useEffect(() => {
    // The first event of every press; whoever drew the pressed element hears of it after the document does.
    const beginPress = () => {
      isInside.current = false;
    };
    const handlePress = (event: Event) => {
      if (!isInside.current && !element.current?.contains(event.target as Node)) latestHandler.current(event);
    };
    document.addEventListener("pointerdown", beginPress, true);
    document.addEventListener("mousedown", handlePress, true);
    document.addEventListener("touchstart", handlePress, true);
    return () => {
      document.removeEventListener("pointerdown", beginPress, true);
      document.removeEventListener("mousedown", handlePress, true);
      document.removeEventListener("touchstart", handlePress, true);
    };
  }, [element]);

  return {
    onPointerDownCapture: () => {
      isInside.current = true;
    },
  };
}
