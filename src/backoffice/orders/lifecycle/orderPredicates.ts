import type { admin_order_detailsFragment } from "./AdminOrderDetails.generated";

type OrderDetails = admin_order_detailsFragment;

export function isOrderCancelledByAdmin({ cancelled_by, status }: OrderDetails) {
  return Boolean(cancelled_by?.admin) || status === "ADMIN_CANCELLED";
}

export function isOrderCancelledByClient({ cancelled_by, status }: OrderDetails) {
  return Boolean(cancelled_by?.patient) || status === "CLIENT_CANCELLED";
}

export function isOrderCancelled(details: OrderDetails) {
  return isOrderCancelledByAdmin(details) || isOrderCancelledByClient(details);
}

/** Nothing is done for it any more. */
export function isOrderClosed(details: OrderDetails) {
  return details.deleted_at !== null || isOrderCancelled(details);
}

export function isOrderConfirmed({ confirmed_at }: OrderDetails) {
  return confirmed_at !== null;
}

export function isOrderRenewed({ renewed_at }: OrderDetails) {
  return renewed_at !== null;
}

/** A pharmacist has verified all that was filled. */
export function isOrderVerified({ verified_at }: OrderDetails) {
  return verified_at !== null;
}

export function isOrderPaid({ invoice_status }: OrderDetails) {
  return invoice_status === "PAID" || invoice_status === "OVERPAID";
}

/** A parcel that was reported lost keeps its last status, which may be "delivered". */
export function isOrderDelivered({ shipment_status, shipment_is_lost }: OrderDetails) {
  return shipment_status === "DELIVERED" && shipment_is_lost === false;
}
