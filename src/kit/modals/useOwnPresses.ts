import { type MouseEvent, useRef } from "react";

/**
 * Attributes for what opens over a page: where a touch has opened it under the finger, the click that a phone then makes of
 * this touch presses nothing in it.
 */
export function useOwnPresses() {
  const hasBegun = useRef(false);

  const handlePress = (event: MouseEvent) => {
    const isByHand = event.detail > 0;
    if (hasBegun.current || !isByHand) return;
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
