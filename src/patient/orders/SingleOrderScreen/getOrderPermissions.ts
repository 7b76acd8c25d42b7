/*
 * Derives from one shared order state whether the patient may confirm the order and whether they
 * may pay it. Gaps in address, content or payment method block the confirmation; missing insurance
 * isn't read here and so doesn't.
 */
import { isSettled } from "@/domain/payment/getInvoicePayment";
import { getPatientOrderState, isPaidByItself } from "../getPatientOrderState";
import type { OrderMissingInformation } from "./getMissingInformation";
import type { SingleOrder } from "./SingleOrder";

type SavedCards = Parameters<typeof getPatientOrderState>[1];

export interface OrderPermissions {
  canConfirmOrder: boolean;
  canPayOrder: boolean;
}

export function getOrderPermissions(
  order: SingleOrder,
  { address, content, paymentMethod }: OrderMissingInformation,
  cards?: SavedCards,
): OrderPermissions {
  const state = getPatientOrderState(order, cards);
  return {
    canConfirmOrder:
      state.status === "confirmation" &&
      !state.blockingErrors.deliveryNotPossible &&
      !(address || content || paymentMethod),
    canPayOrder: canPay(order, state.status, cards),
  };
}

function canPay(order: SingleOrder, status: ReturnType<typeof getPatientOrderState>["status"], cards?: SavedCards) {
  // Only the first invoice counts, and without one there is nothing to pay.
  const [invoice] = order.invoices;
  if (!invoice || isSettled(invoice) || isPaidByItself(order, cards)) return false;
  // Once a parcel has left, staff may hold its invoice back. A refused payment must not end all further ones.
  const isSent = status === "delivery" || status === "completed";
  // After sending, `PENDING` and `PAYMENT_ERROR` can be paid, but `ON_HOLD` can't, unless the
  // state itself is "payment".
  return status === "payment" || (isSent && ["PENDING", "PAYMENT_ERROR"].includes(invoice.status));
}
