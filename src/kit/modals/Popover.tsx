import { type KeyboardEvent, type ReactNode, useEffect, useId, useLayoutEffect, useRef, useState } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Popover.module.css";
import { PopoverBox } from "./PopoverBox";
import type { Placement } from "./placeBeside";

interface PopoverProps {
  /** What it belongs to: a button, or for "hover" anything. */
  trigger: ReactNode;
  opensOn?: "click" | "hover";
  placement?: Placement;
  /** In pixels; as wide as its content without it. */
  width?: number;
  /** White on dark, for short explanations. */
  inverted?: boolean;
  /** Hears when it opens and closes. */
  onOpenChange?: (isOpen: boolean) => void;
  children: ReactNode | ((close: () => void) => ReactNode);
}

/** A small box beside what it explains or what opened it. Closes by a press elsewhere and by the Escape key. */
export function Popover({
  trigger,
  opensOn = "click",
  placement = "bottom",
  width,
  inverted,
  onOpenChange,
  children,
}: PopoverProps) {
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
    if (opensOn === "hover" && !anchor.current?.querySelector("a, button")) anchor.current!.tabIndex = 0;
    const button = anchor.current?.querySelector("button");
    if (opensOn === "click") button?.setAttribute("aria-expanded", String(isOpen));
  });

  const hoverEvents = {
    onMouseEnter: () => hover(true),
    onMouseLeave: () => hover(false),
    onFocus: () => hover(true),
    onBlur: () => hover(false),
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== "Escape" || !isOpen) return;
      event.stopPropagation();
      change(false);
    },
  };

  return (
    <>
      <span
        ref={anchor}
        className={styles.anchor}
        aria-describedby={isOpen && opensOn === "hover" ? id : undefined}
        {...(opensOn === "hover" ? hoverEvents : { onClick: () => change(!isOpen) })}
      >
        {trigger}
      </span>
      {isOpen && (
        <PopoverBox
          id={id}
          anchor={anchor.current!}
          placement={placement}
          isDialog={opensOn === "click"}
          className={joinClasses(styles.box, inverted && styles.inverted)}
          width={width}
          hoverEvents={opensOn === "hover" ? hoverEvents : {}}
          onClose={() => change(false)}
        >
          {typeof children === "function" ? children(() => change(false)) : children}
        </PopoverBox>
      )}
    </>
  );
}
