import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import type { config_order_status_enum } from "@/schema/generated/enumerations";

/** By the patient or by the pharmacy, whatever has followed. */
export function isOrderConfirmed(order: { status: config_order_status_enum }) {
  return order.status !== "PENDING" && !isOrderCancelled(order);
}
