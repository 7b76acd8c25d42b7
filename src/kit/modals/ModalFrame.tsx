import { type KeyboardEvent, type ReactNode, useEffect, useId, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { joinClasses } from "@/kit/theme/joinClasses";
import { findLayer } from "./findLayer";
import styles from "./ModalFrame.module.css";

interface ModalFrameProps {
  /** Escape or a press beside the box; without it the box stays. */
  onClose?: () => void;
  /** A form that somebody fills in is not lost by a press beside it. */
  closeOnDimmerClick?: boolean;
  closeOnEscape?: boolean;
  /** Whether the box has a title, which then carries the given id. */
  label?: unknown;
  className?: string;
  children: (labelId: string) => ReactNode;
}

const focusable =
  "a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), iframe, [tabindex]:not([tabindex='-1'])";

/** The layer and the box of a dialog: it takes the focus, keeps it, and gives it back. */
export function ModalFrame({
  onClose,
  closeOnDimmerClick = true,
  closeOnEscape = true,
  label,
  className,
  children,
}: ModalFrameProps) {
  const [layer] = useState(findLayer);
  // Read before anything inside takes the focus by itself.
  const [opener] = useState(() => document.activeElement);
  const labelId = useId();
  const box = useRef<HTMLDivElement>(null);

  useEffect(() => {
    if (!box.current?.contains(document.activeElement)) box.current?.focus();
    return () => {
      if (opener instanceof HTMLElement) opener.focus();
    };
  }, [opener]);

  const handleKeyDown = (event: KeyboardEvent) => {
    // Events of a dialog opened from this one come through here too, and so do those of an open menu inside.
    event.stopPropagation();
    const isMenuOpen = (event.target as Element).getAttribute("aria-expanded") === "true";
    if (event.key === "Escape" && closeOnEscape && !isMenuOpen) onClose?.();
    if (event.key === "Tab") keepFocus(event, box.current);
  };

  return createPortal(
    // biome-ignore lint/a11y/noStaticElementInteractions: the Escape key does what a press beside the box does
    <div
      className={styles.layer}
      onKeyDown={handleKeyDown}
      onMouseDown={(event) => {
        if (closeOnDimmerClick && event.target === event.currentTarget) onClose?.();
      }}
    >
      <div
        ref={box}
        role="dialog"
        aria-modal="true"
        aria-labelledby={label ? labelId : undefined}
        tabIndex={-1}
        className={joinClasses(styles.box, className)}
      >
        {children(labelId)}
      </div>
    </div>,
    layer,
  );
}

function keepFocus(event: KeyboardEvent, box: HTMLElement | null) {
  const elements = [...(box?.querySelectorAll<HTMLElement>(focusable) ?? [])].filter((element) => element.offsetParent);
  const edge = event.shiftKey ? elements[0] : elements.at(-1);
  const isAtEdge = document.activeElement === edge || document.activeElement === box || elements.length === 0;
  if (!isAtEdge || (document.activeElement === box && !event.shiftKey && elements.length > 0)) return;
  event.preventDefault();
  (event.shiftKey ? elements.at(-1) : elements[0])?.focus();
}
