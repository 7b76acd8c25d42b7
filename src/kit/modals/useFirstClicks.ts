import { type MouseEvent, useRef } from "react";

/**
 * Attributes for what opens over a page and for the steps in it. The second click of a double click is meant for what the
 * first one has pressed: it neither closes a window that has just opened nor presses the button that lies there now. Nor
 * does the click that a phone makes of a touch once the window, which that touch has opened, lies under the finger.
 */
export function useFirstClicks() {
  const pressed = useRef<Element | null>(null);
  const hasBegun = useRef(false);

  const handlePress = (event: MouseEvent) => {
    const control = findControl(event.target as Element);
    if (event.detail < 2) pressed.current = control;
    const isByHand = event.detail > 0;
    if (pressed.current === control && (hasBegun.current || !isByHand)) return;
    event.preventDefault();
    event.stopPropagation();
  };
  return {
    onPointerDownCapture: () => {
      hasBegun.current = true;
    },
    onMouseDownCapture: handlePress,
    onClickCapture: handlePress,
  };
}

/** A press on a label is one on its field. */
export function findControl(element: Element) {
  return element.closest("label")?.control ?? element.closest("button, a, [role=button]") ?? element;
}
