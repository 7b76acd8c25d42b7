import { type MouseEvent, type ReactNode, useId, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { joinClasses } from "@/kit/theme/joinClasses";
import { findLayer } from "../navigation/findLayer";
import { FrameGuardContext, useGuardedClosing } from "./frameGuard";
import styles from "./ModalFrame.module.css";
import { ownEvents } from "./ownEvents";
import { keepTabInside } from "./tabStops";
import { useBackSteps } from "./useBackSteps";
import { useEndWithPage } from "./useEndWithPage";
import { useFocusReturn } from "./useFocusReturn";
import { useLayerKeys } from "./useLayerKeys";
import { useOwnPresses } from "./useOwnPresses";

interface ModalFrameProps {
  /** Escape or a press beside the box; without it, or when it answers `false`, the box stays. */
  onClose?: () => unknown;
  /** A form that somebody fills in is not lost by a press beside it. */
  closeOnDimmerClick?: boolean;
  closeOnEscape?: boolean;
  /** The browser's back button closes it. Not for a question whose answer may itself lead back. */
  hasBackStep?: boolean;
  /** Whether the box has a title, which then carries the given id. */
  label?: unknown;
  className?: string;
  children: (labelId: string) => ReactNode;
}

/** The layer and the box of a dialog: it takes the focus, keeps it, and gives it back. */
export function ModalFrame({
  onClose,
  closeOnDimmerClick = true,
  closeOnEscape = true,
  hasBackStep = false,
  label,
  className,
  children,
}: ModalFrameProps) {
  const [layer] = useState(findLayer);
  const labelId = useId();
  const box = useRef<HTMLDivElement>(null);
  const { guard, leave } = useGuardedClosing();
  useFocusReturn(box);
  useLayerKeys({
    onEscape: () => closeOnEscape && leave(onClose),
    onTab: (event) => keepTabInside(event, box.current!),
  });
  useEndWithPage(onClose);
  // In a modal the browser's back button would otherwise lead away below the dialog.
  useBackSteps(hasBackStep || layer !== document.body ? 1 : 0, () => leave(onClose));
  const ownPresses = useOwnPresses();

  const handlePress = (event: MouseEvent) => {
    if (event.target !== event.currentTarget || !closeOnDimmerClick) return;
    // The focus goes back to where it was, not to what lies below.
    event.preventDefault();
    leave(onClose);
  };

  return createPortal(
    // biome-ignore lint/a11y/noStaticElementInteractions: the Escape key does what a press beside the box does
    <div className={styles.layer} onMouseDown={handlePress} {...ownEvents} {...ownPresses}>
      <div
        ref={box}
        role="dialog"
        aria-modal="true"
        aria-labelledby={label ? labelId : undefined}
        tabIndex={-1}
        className={joinClasses(styles.box, className)}
      >
        <FrameGuardContext value={guard}>{children(labelId)}</FrameGuardContext>
      </div>
    </div>,
    layer,
  );
}
