import { useTranslation } from "react-i18next";
import styles from "./NotificationDot.module.css";

/** Marks a section that has something for the patient: over its icon in the tab bar, at its name in the menu. */
export function NotificationDot({ mobile = false }: { mobile?: boolean }) {
  const { t } = useTranslation("common");
  return (
    <span
      role="img"
      aria-label={t("needsAttention")}
      className={mobile ? styles.overIcon : styles.besideLabel}
      data-notification-dot
    />
  );
}
