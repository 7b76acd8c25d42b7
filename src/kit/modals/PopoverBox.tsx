import { type ComponentProps, useRef } from "react";
import { FrameGuardContext, useGuardedClosing } from "./frameGuard";
import { PlacedBox } from "./PlacedBox";
import { leavesWithTab } from "./tabStops";
import { useClickOutside } from "./useClickOutside";
import { useFocusReturn } from "./useFocusReturn";
import { useLayerKeys } from "./useLayerKeys";

interface PopoverBoxProps extends Omit<ComponentProps<typeof PlacedBox>, "ref"> {
  /** By the Escape key, a press elsewhere, or the Tab key past its last control. */
  onClose: () => void;
}

/**
 * The box of whatever opens beside a button: a menu, a filter, help, a small form. It takes the focus and gives it
 * back. What opens from inside of it belongs to it.
 */
export function PopoverBox({ anchor, onClose, children, ...attributes }: PopoverBoxProps) {
  const box = useRef<HTMLDivElement>(null);
  const { guard, leave } = useGuardedClosing();
  const pressEvents = useClickOutside(box, ({ target }) => {
    // The button itself closes the box it has opened, unless it has to ask.
    return anchor.contains(target as Node) ? !guard.current?.(onClose) : leave(onClose);
  });
  useFocusReturn(box, anchor.matches("button") ? anchor : (anchor.querySelector("button") ?? anchor));
  useLayerKeys({
    onEscape: () => leave(onClose),
    onTab: (event) => {
      if (!leavesWithTab(event, box.current!)) return;
      // The focus returns to the button; forwards, the browser then moves it on from there.
      if (event.shiftKey) event.preventDefault();
      leave(onClose);
    },
  });

  return (
    <PlacedBox ref={box} anchor={anchor} tabIndex={-1} onClose={onClose} {...pressEvents} {...attributes}>
      <FrameGuardContext value={guard}>{children}</FrameGuardContext>
    </PlacedBox>
  );
}
