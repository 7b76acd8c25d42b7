/*
 * Grades the planned arrival by the days left until then.
 */
import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";
import { isOrderCancelled, isOrderDelivered } from "./lifecycle/orderPredicates";
import type { Urgency } from "./UrgencyMark";

const dayInMilliseconds = 24 * 60 * 60 * 1000;

/** How soon an order must arrive, as long as it is still to. */
export function getUrgency(order: admin_order_detailsFragment): Urgency | null {
  if (!order.planned_arrival_date || order.deleted_at || isOrderCancelled(order) || isOrderDelivered(order))
    return null;
  // A fraction, negative once the date has passed, which still gives high. 36 hours ahead are 1.5
  // days and give medium; 8 days give null.
  const daysAhead = (Date.parse(order.planned_arrival_date) - Date.now()) / dayInMilliseconds;
  if (daysAhead <= 1) return "high";
  if (daysAhead <= 3) return "medium";
  return daysAhead <= 7 ? "low" : null;
}
