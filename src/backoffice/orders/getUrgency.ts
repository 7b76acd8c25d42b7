import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";
import { isOrderCancelled, isOrderDelivered } from "./lifecycle/orderPredicates";

const dayInMilliseconds = 24 * 60 * 60 * 1000;

/** How soon an order must arrive, as long as it is still to. */
export function getUrgency(order: admin_order_detailsFragment) {
  if (!order.planned_arrival_date || order.deleted_at || isOrderCancelled(order) || isOrderDelivered(order))
    return null;
  const daysAhead = (Date.parse(order.planned_arrival_date) - Date.now()) / dayInMilliseconds;
  if (daysAhead <= 1) return "now";
  if (daysAhead <= 3) return "soon";
  return daysAhead <= 7 ? "thisWeek" : null;
}
