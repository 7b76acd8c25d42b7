import { IonButton, IonButtons, IonHeader, IonProgressBar, IonToolbar } from "@ionic/react";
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
            <IonButton className={styles.iconButton} aria-label={t("close")} onClick={onClose}>
              <CloseIcon slot="icon-only" width={24} height={24} />
            </IonButton>
          </IonButtons>
        )}
        {title && <ToolbarTitle>{title}</ToolbarTitle>}
      </IonToolbar>
      {Boolean(progressPercent) && (
        <IonProgressBar className={styles.progress} value={progressPercent! / 100} aria-label={title} />
      )}
    </IonHeader>
  );
}
