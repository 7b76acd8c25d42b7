import type { ComponentProps, ReactNode } from "react";
import { CloseButton } from "@/kit/buttons/CloseButton";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Modal.module.css";
import { ModalFrame } from "./ModalFrame";

interface ModalProps extends Pick<ComponentProps<typeof ModalFrame>, "closeOnDimmerClick" | "closeOnEscape"> {
  open: boolean;
  title?: ReactNode;
  /** By the close button, the Escape key or a press beside the box. Without it the modal ends by its actions only. */
  onClose?: () => unknown;
  /** "side" belongs to `SidePanel`. */
  size?: "tiny" | "small" | "medium" | "large" | "fullscreen" | "side";
  /** Buttons at the end, the main one last. */
  actions?: ReactNode;
  className?: string;
  children?: ReactNode;
}

/** A window over the page for a form or for details, as staff use it. */
export function Modal({ open, title, onClose, size = "small", actions, className, children, ...closing }: ModalProps) {
  if (!open) return null;

  return (
    <ModalFrame
      className={joinClasses(styles.modal, styles[size], className)}
      onClose={onClose}
      label={title}
      // The side panel has an address of its own, which the back button leaves anyway.
      hasBackStep={size !== "side"}
      {...closing}
    >
      {(labelId) => (
        <>
          {(title || onClose) && (
            <header className={styles.header}>
              {title && (
                <h2 id={labelId} className={styles.title}>
                  {title}
                </h2>
              )}
              {onClose && <CloseButton className={styles.close} onClick={onClose} />}
            </header>
          )}
          <div className={styles.content}>{children}</div>
          {actions && <footer className={styles.actions}>{actions}</footer>}
        </>
      )}
    </ModalFrame>
  );
}
