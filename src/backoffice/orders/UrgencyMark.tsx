import { CheckCircleIcon, WarningIcon } from "@/kit/icons/pictures";
import styles from "./UrgencyMark.module.css";

const marks = {
  high: <span className={styles.high} />,
  medium: <WarningIcon className={styles.medium} />,
  low: <CheckCircleIcon className={styles.low} />,
};

export type Urgency = keyof typeof marks;

/** What the date beside it means for the day's work. */
export function UrgencyMark({ urgency }: { urgency: Urgency | null }) {
  return urgency && marks[urgency];
}
