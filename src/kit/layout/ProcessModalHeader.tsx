/*
 * Renders a modal's toolbar and progress bar, and looks after the dialog around it: one effect
 * names it, the other moves the focus to it. Both start from the header's element, so they run
 * after it is in the document.
 */
import { IonButtons, IonHeader, IonToolbar } from "@ionic/react";
import { useEffect, useRef } from "react";
import { CloseButton } from "@/kit/buttons/CloseButton";
import { findModalDialog, focusModalDialog } from "@/kit/modals/findModalDialog";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./pageHeaders.module.css";
import { ToolbarTitle } from "./ToolbarTitle";

interface ProcessModalHeaderProps {
  title?: string;
  onClose?: () => void;
  /**
   * Out of 100. Both 0 and undefined leave the bar out.
   */
  progressPercent?: number;
}

export function ProcessModalHeader({ title, onClose, progressPercent }: ProcessModalHeaderProps) {
  const header = useRef<HTMLIonHeaderElement>(null);

  // Its title names the modal for screen readers, or else that of the step in front.
  useEffect(() => {
    // Without a dependency list this runs after every render of the header, since the step's
    // heading can change while `title` stays undefined.
    const dialog = findModalDialog(header.current);
    const headings = [...(header.current?.parentElement?.querySelectorAll("h1") ?? [])];
    // A heading that isn't displayed has no client rects, so steps kept hidden are passed over.
    // With two headings of which the first is hidden, the second gives the name. If none is found,
    // the label stays as it was.
    const name = title ?? headings.find((heading) => heading.getClientRects().length > 0)?.textContent;
    if (dialog && name) dialog.ariaLabel = name;
  });
  // A new title stands for a new step.
  useEffect(() => focusModalDialog(header.current), [title]);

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
