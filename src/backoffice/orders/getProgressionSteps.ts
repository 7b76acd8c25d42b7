/*
 * Turns an order's state into the row of steps shown for it. The checks go from cancellation
 * through confirmation, renewal and preparation to delivery, and the first stage that isn't
 * finished ends the row. What is done shows as success, and the last step depends on the flag or
 * the shipment.
 */
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_order_flag_enum } from "@/schema/generated/enumerations";
import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";
import { CONFIRMATION_FLAGS, PREPARATION_FLAGS, RENEWAL_FLAGS } from "./lifecycle/orderFlags";
import type { LifecycleText } from "./lifecycle/orderMachine";
import {
  isOrderCancelledByAdmin,
  isOrderCancelledByClient,
  isOrderConfirmed,
  isOrderDelivered,
  isOrderRenewed,
  isOrderVerified,
} from "./lifecycle/orderPredicates";

interface Step {
  type: TagType;
  text: LifecycleText;
}

/**
 * These objects are shared by the rows of all orders, so nobody may change them.
 */
const confirmed: Step = { type: "success", text: "CONFIRMED_SHORT" };
const renewed: Step = { type: "success", text: "RENEWED_SHORT" };
const verified: Step = { type: "success", text: "VERIFIED_SHORT" };

/** The steps that an order has made, then the one that it waits for. */
export function getProgressionSteps(order: admin_order_detailsFragment): Step[] {
  // Comes before the other checks: an order that was confirmed and then cancelled shows its
  // cancellation alone.
  if (isOrderCancelledByAdmin(order)) return [{ type: "danger", text: "ADMIN_CANCELLED" }];
  if (isOrderCancelledByClient(order)) return [{ type: "danger", text: "PATIENT_CANCELLED" }];
  if (!isOrderConfirmed(order)) return [{ type: "warning", text: getConfirmationText(order) }];
  if (!isOrderRenewed(order)) return [confirmed, getOpenStep(order, RENEWAL_FLAGS, "RENEWAL_IN_PROGRESS")];
  if (!isOrderVerified(order)) {
    return [confirmed, renewed, getOpenStep(order, PREPARATION_FLAGS, "PREPARATION_IN_PROGRESS")];
  }
  return [confirmed, renewed, verified, getDeliveryStep(order)];
}

/**
 * An incomplete profile outranks a flag.
 */
function getConfirmationText(order: admin_order_detailsFragment): LifecycleText {
  if (!order.is_profile_complete) return "INCOMPLETE_PROFILE";
  return findFlag(order, CONFIRMATION_FLAGS) ?? "PENDING_CONFIRMATION";
}

/**
 * A flag of this stage turns the open step into a warning with the flag as its text; otherwise it
 * is neutral.
 */
function getOpenStep(
  order: admin_order_detailsFragment,
  flags: readonly config_order_flag_enum[],
  inProgress: LifecycleText,
): Step {
  const flag = findFlag(order, flags);
  return flag ? { type: "warning", text: flag } : { type: "default", text: inProgress };
}

/** A flag left over from another stage isn't shown. */
function findFlag({ flag }: admin_order_detailsFragment, flags: readonly config_order_flag_enum[]) {
  // Undefined without a flag, too, so callers fall back on their own text.
  return flags.find((known) => known === flag);
}

/**
 * Delivery outranks a loss, and a loss outranks a printed label.
 */
function getDeliveryStep(order: admin_order_detailsFragment): Step {
  if (isOrderDelivered(order)) return { type: "success", text: "DELIVERED" };
  if (order.shipment_is_lost) return { type: "danger", text: "PACKAGE_LOST" };
  return { type: "default", text: order.shipment_label_printed_at ? "SHIPPING_LABEL_PRINTED" : "DELIVERY" };
}
