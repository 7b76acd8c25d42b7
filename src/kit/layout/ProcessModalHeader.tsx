import { IonButtons, IonHeader, IonToolbar } from "@ionic/react";
import { useEffect, useRef } from "react";
import { CloseButton } from "@/kit/buttons/CloseButton";
import { findModalDialog } from "@/kit/modals/findModalDialog";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./pageHeaders.module.css";
import { ToolbarTitle } from "./ToolbarTitle";

interface ProcessModalHeaderProps {
  title?: string;
  onClose?: () => void;
  progressPercent?: number;
}

export function ProcessModalHeader({ title, onClose, progressPercent }: ProcessModalHeaderProps) {
  const header = useRef<HTMLIonHeaderElement>(null);

  // The title names the modal for screen readers.
  useEffect(() => {
    const dialog = findModalDialog(header.current);
    if (!dialog || !title) return;
    dialog.ariaLabel = title;
    // The button that led to a new step went away with the focus.
    if (document.activeElement === document.body) dialog.focus();
  }, [title]);

  return (
    <IonHeader ref={header} className={joinClasses("ion-no-border", styles.header)}>
      <IonToolbar className={styles.toolbar}>
        {onClose && (
          <IonButtons slot="start">
            <CloseButton onClick={onClose} />
          </IonButtons>
        )}
        {title && <ToolbarTitle>{title}</ToolbarTitle>}
      </IonToolbar>
      {Boolean(progressPercent) && (
        <progress className={styles.progress} value={progressPercent} max={100} aria-label={title} />
      )}
    </IonHeader>
  );
}
