import { type MouseEvent, useLayoutEffect, useRef, useState } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import { HoverPopover, type PopoverKindProps } from "./HoverPopover";
import styles from "./Popover.module.css";
import { PopoverBox } from "./PopoverBox";

interface PopoverProps extends PopoverKindProps {
  opensOn?: "click" | "hover";
  /** White on dark, for short explanations. */
  inverted?: boolean;
}

/** A small box beside what it explains or what opened it. */
export function Popover({ opensOn = "click", placement = "bottom", inverted, className, ...props }: PopoverProps) {
  const Kind = opensOn === "click" ? PressPopover : HoverPopover;
  return <Kind placement={placement} className={joinClasses(inverted && styles.inverted, className)} {...props} />;
}

function PressPopover({ trigger, onOpenChange, children, ...box }: PopoverKindProps) {
  const [isOpen, setIsOpen] = useState(false);
  const anchor = useRef<HTMLSpanElement>(null);

  const change = (willOpen: boolean) => {
    if (willOpen === isOpen) return;
    setIsOpen(willOpen);
    onOpenChange?.(willOpen);
  };
  const close = () => change(false);
  const handleClick = (event: MouseEvent) => {
    // The row around it is not meant.
    event.stopPropagation();
    // The second click of a double click would close what the first one has opened.
    if (event.detail < 2) change(!isOpen);
  };

  useLayoutEffect(() => {
    anchor.current?.querySelector("button")?.setAttribute("aria-expanded", String(isOpen));
  });

  return (
    <>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the button inside is what people press */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: a button turns keys into clicks */}
      <span ref={anchor} className={styles.anchor} onClick={handleClick}>
        {trigger}
      </span>
      {isOpen && (
        <PopoverBox
          anchor={anchor.current!.firstElementChild ?? anchor.current!}
          role="dialog"
          onClose={close}
          {...box}
        >
          {typeof children === "function" ? children(close) : children}
        </PopoverBox>
      )}
    </>
  );
}
