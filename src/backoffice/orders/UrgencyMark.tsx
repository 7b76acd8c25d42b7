import { CheckCircleIcon, WarningIcon } from "@/kit/icons/pictures";
import styles from "./UrgencyMark.module.css";

export type Urgency = "high" | "medium" | "low";

interface UrgencyMarkProps {
  urgency: Urgency | null;
  /** What each mark says, also as its tooltip. */
  texts: Record<Urgency, string>;
}

/** What the date beside it means for the day's work. */
export function UrgencyMark({ urgency, texts }: UrgencyMarkProps) {
  switch (urgency) {
    case "high":
      return <span role="img" aria-label={texts.high} title={texts.high} className={styles.high} />;
    case "medium":
      return <WarningIcon title={texts.medium} className={styles.medium} />;
    case "low":
      return <CheckCircleIcon title={texts.low} className={styles.low} />;
    default:
      return null;
  }
}
