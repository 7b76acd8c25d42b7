import { type ComponentProps, type ReactNode, useEffect, useId, useLayoutEffect, useRef, useState } from "react";
import { PlacedBox } from "./PlacedBox";
import styles from "./Popover.module.css";
import type { Placement } from "./placeBeside";
import { useLayerKeys } from "./useLayerKeys";

export interface PopoverKindProps {
  /** What it belongs to: a button, or for "hover" anything. */
  trigger: ReactNode;
  placement?: Placement;
  /** In pixels; as wide as its content without it. */
  width?: number;
  /** The name of the box. */
  "aria-label"?: string;
  /** In place of some of the box's own look. */
  className?: string;
  /** Hears when it opens and closes. */
  onOpenChange?: (isOpen: boolean) => void;
  children: ReactNode | ((close: () => void) => ReactNode);
}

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
