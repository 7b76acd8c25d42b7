import type { ReactNode } from "react";
import styles from "./Dialog.module.css";
import { ModalFrame } from "./ModalFrame";

interface DialogProps {
  open: boolean;
  icon?: ReactNode;
  title?: ReactNode;
  children?: ReactNode;
  buttons?: readonly ReactNode[];
  /** Somebody dismissed it: by the Escape key or a click beside it. */
  onClose?: () => void;
}

/** A small question or confirmation. */
export function Dialog({ open, icon, title, children, buttons = [], onClose }: DialogProps) {
  if (!open) return null;

  return (
    <ModalFrame className={styles.dialog} onClose={onClose} label={title}>
      {(labelId) => (
        <>
          {icon}
          {title && (
            <h3 id={labelId} className={styles.title}>
              {title}
            </h3>
          )}
          {children && <div className={styles.content}>{children}</div>}
          {buttons.length > 0 && (
            <div className={styles.buttons}>
              {buttons.map((button, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: the buttons of a dialog keep their order
                <div key={index}>{button}</div>
              ))}
            </div>
          )}
        </>
      )}
    </ModalFrame>
  );
}
