import { config_invoice_status_enum } from "@/schema/generated/enumerations";
import { getPatientOrderState, isOnAutomaticPayments, isSettled } from "../getPatientOrderState";
import type { OrderMissingInformation } from "./getMissingInformation";
import type { SingleOrder } from "./SingleOrder";

export interface OrderPermissions {
  canConfirmOrder: boolean;
  canPayOrder: boolean;
}

export function getOrderPermissions(
  order: SingleOrder,
  { address, content, paymentMethod }: OrderMissingInformation,
): OrderPermissions {
  const state = getPatientOrderState(order);
  return {
    canConfirmOrder:
      state.status === "confirmation" &&
      !state.blockingErrors.deliveryNotPossible &&
      !(address || content || paymentMethod),
    canPayOrder: canPay(order, state.status),
  };
}

function canPay(order: SingleOrder, status: ReturnType<typeof getPatientOrderState>["status"]) {
  const [invoice] = order.invoices;
  if (!invoice || isSettled(invoice) || isOnAutomaticPayments(order)) return false;
  // Once a parcel has left, staff may hold its invoice back. A refused payment must not end all further ones.
  const { Pending, PaymentError } = config_invoice_status_enum;
  const isSent = status === "delivery" || status === "completed";
  return status === "payment" || (isSent && [Pending, PaymentError].some((asked) => asked === invoice.status));
}
