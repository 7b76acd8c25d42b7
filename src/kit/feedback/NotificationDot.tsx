import styles from "./NotificationDot.module.css";

/** Marks a section that has something for the patient: over its icon in the tab bar, at its name in the menu. */
export function NotificationDot({ mobile = false }: { mobile?: boolean }) {
  return <span className={mobile ? styles.overIcon : styles.besideLabel} data-notification-dot />;
}
