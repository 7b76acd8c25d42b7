import { CheckCircleIcon, WarningIcon } from "@/kit/icons/pictures";
import { getUrgency } from "./getUrgency";
import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";
import styles from "./UrgencyMark.module.css";

const marks = {
  now: <span className={styles.now} />,
  soon: <WarningIcon className={styles.soon} />,
  thisWeek: <CheckCircleIcon className={styles.thisWeek} />,
};

/** What the arrival date beside it means for the day's work. */
export function UrgencyMark({ order }: { order: admin_order_detailsFragment }) {
  const urgency = getUrgency(order);
  return urgency && marks[urgency];
}
