import { type RefObject, useEffect, useRef } from "react";

/**
 * Calls the handler for every press outside the element, before what is pressed hears of it. A phone tells each press
 * twice, as a touch and as a mouse, and an absent element has no inside: handlers look at their own open state first.
 */
export function useClickOutside(element: RefObject<Element | null>, handler: (event: Event) => void) {
  const latestHandler = useRef(handler);
  useEffect(() => {
    latestHandler.current = handler;
  });

  useEffect(() => {
    const handlePress = (event: Event) => {
      if (!element.current?.contains(event.target as Node)) latestHandler.current(event);
    };
    document.addEventListener("mousedown", handlePress, true);
    document.addEventListener("touchstart", handlePress, true);
    return () => {
      document.removeEventListener("mousedown", handlePress, true);
      document.removeEventListener("touchstart", handlePress, true);
    };
  }, [element]);
}
