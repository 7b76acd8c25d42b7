import { WarningIcon } from "@/kit/icons/pictures";
import styles from "./AlertDialogIcon.module.css";

/** Stands over a question whose answer cannot be taken back. */
export function AlertDialogIcon() {
  return (
    <span className={styles.disc}>
      <WarningIcon width={28} height={28} />
    </span>
  );
}
