import { type ComponentProps, useEffect, useId, useLayoutEffect, useRef, useState } from "react";
import { PlacedBox } from "./PlacedBox";
import type { PopoverKindProps } from "./Popover";
import styles from "./Popover.module.css";
import { useLayerKeys } from "./useLayerKeys";

/** Shows while the pointer or the focus is on what it explains. */
export function HoverPopover({ trigger, onOpenChange, children, ...box }: PopoverKindProps) {
  const [isOpen, setIsOpen] = useState(false);
  const anchor = useRef<HTMLSpanElement>(null);
  const hoverTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const id = useId();

  const change = (willOpen: boolean) => {
    if (willOpen === isOpen) return;
    setIsOpen(willOpen);
    onOpenChange?.(willOpen);
  };
  // The pointer may cross the gap to the box, which then stays.
  const hover = (willOpen: boolean) => {
    clearTimeout(hoverTimer.current);
    hoverTimer.current = setTimeout(() => change(willOpen), willOpen ? 100 : 200);
  };
  useEffect(() => () => clearTimeout(hoverTimer.current), []);

  // Whoever cannot point reaches the explanation by the keyboard.
  useLayoutEffect(() => {
    if (!anchor.current?.querySelector("a, button")) anchor.current!.tabIndex = 0;
  });

  const hoverEvents = {
    onMouseEnter: () => hover(true),
    onMouseLeave: () => hover(false),
    onFocus: () => hover(true),
    onBlur: () => hover(false),
  };
  const close = () => change(false);

  return (
    <>
      <span ref={anchor} className={styles.anchor} aria-describedby={isOpen ? id : undefined} {...hoverEvents}>
        {trigger}
      </span>
      {isOpen && (
        <Explanation
          id={id}
          anchor={anchor.current!.firstElementChild ?? anchor.current!}
          onClose={close}
          {...hoverEvents}
          {...box}
        >
          {typeof children === "function" ? children(close) : children}
        </Explanation>
      )}
    </>
  );
}

function Explanation(props: Omit<ComponentProps<typeof PlacedBox>, "ref">) {
  const box = useRef<HTMLDivElement>(null);
  useLayerKeys({ onEscape: props.onClose });
  return <PlacedBox ref={box} role="tooltip" {...props} />;
}
