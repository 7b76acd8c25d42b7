import { findCardToCharge } from "@/domain/payment/findCardToCharge";
import type { AdminOrder } from "../../AdminOrder";

type PayingOrder = Pick<AdminOrder, "paysafe_card_payment_token"> & {
  patient: Pick<AdminOrder["patient"], "has_consented_to_automatic_payments">;
};

/** The saved card that staff may charge, if the patient has agreed to that. */
export function getAutomaticPaymentToken(order: PayingOrder, cards: Parameters<typeof findCardToCharge>[1]) {
  if (!order.patient.has_consented_to_automatic_payments) return undefined;
  return findCardToCharge(order.paysafe_card_payment_token, cards)?.paymentToken;
}
