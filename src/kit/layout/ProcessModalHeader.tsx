import { IonButtons, IonHeader, IonToolbar } from "@ionic/react";
import { useTranslation } from "react-i18next";
import { CloseIcon } from "@/kit/icons/pictures";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./pageHeaders.module.css";
import { ToolbarTitle } from "./ToolbarTitle";

interface ProcessModalHeaderProps {
  title?: string;
  onClose?: () => void;
  progressPercent?: number;
}

export function ProcessModalHeader({ title, onClose, progressPercent }: ProcessModalHeaderProps) {
  const { t } = useTranslation("common");

  return (
    <IonHeader className={joinClasses("ion-no-border", styles.header)}>
      <IonToolbar className={styles.toolbar}>
        {onClose && (
          <IonButtons slot="start">
            <button type="button" className={styles.closeButton} aria-label={t("close")} onClick={onClose}>
              <CloseIcon width={24} height={24} />
            </button>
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
