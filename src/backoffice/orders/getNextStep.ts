import { isSettled } from "@/domain/payment/getInvoicePayment";
import { type AdminOrder, getKeptPayment, getOrderInvoice, getOrderShipment } from "./AdminOrder";
import { isOrderCancelled, isOrderConfirmed, isOrderDelivered } from "./lifecycle/orderPredicates";

/**
 * What staff do next to bring an order forward: its button is the page's main one. Nothing while somebody else has to act,
 * or while a notice says what comes first.
 */
export function getNextStep(order: AdminOrder) {
  const { details, deleted_at, unsettled_invoices } = order;
  if (deleted_at !== null) return undefined;
  if (isOrderCancelled(details)) return getKeptPayment(order) > 0 ? "REFUND" : undefined;
  if (!isOrderConfirmed(details)) return "CONFIRM";

  const invoice = getOrderInvoice(order);
  if (!invoice) return "PREVIEW_INVOICE";
  if (invoice.outdated || unsettled_invoices.length > 0) return undefined;
  if (!isSettled(invoice)) return "PAY";

  const shipment = getOrderShipment(order);
  if (!shipment || shipment.lost) return "ADD_SHIPMENT";
  // Other carriers report it themselves.
  const isToldByHand = shipment.shipment_rate_v3?.integration === "MANUAL";
  return isToldByHand && !isOrderDelivered(details) ? "MARK_AS_DELIVERED" : undefined;
}
