import type { RuntimeConfig } from "@/core/config/runtimeConfig";
import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import { isOnAutomaticRenewal } from "@/domain/medication/isOnAutomaticRenewal";
import type { medication_display_fieldsFragment } from "./MedicationFields.generated";

/**
 * Whether the pharmacy makes the next order with a medication. Where the last one was cancelled, it can be ordered by hand; the
 * order that comes of that (`ownOrder`) doesn't take it out of the cart again before it is confirmed.
 */
export function comesByItself(
  medication: medication_display_fieldsFragment,
  featureFlags: Pick<RuntimeConfig["featureFlags"], "automaticRenewal">,
  ownOrder?: number,
) {
  if (!isOnAutomaticRenewal(medication, featureFlags)) return false;
  const lastOrder = medication.order_line_items[0]?.order;
  return !lastOrder || (!isOrderCancelled(lastOrder) && lastOrder.id !== ownOrder);
}
