import type { AdminOrder } from "../../AdminOrder";

type PayingOrder = Pick<AdminOrder, "paysafe_card_payment_token"> & {
  patient: Pick<AdminOrder["patient"], "has_consented_to_automatic_payments">;
};

interface SavedCard {
  paymentToken: string;
  defaultCardIndicator: boolean;
}

/**
 * The saved card that staff may charge. The patient must have agreed to that, and a card chosen for this very order is not
 * replaced by another one.
 */
export function getAutomaticPaymentToken(order: PayingOrder, cards: readonly SavedCard[]) {
  if (!order.patient.has_consented_to_automatic_payments) return undefined;
  const chosen = order.paysafe_card_payment_token;
  const card = cards.find((saved) => (chosen ? saved.paymentToken === chosen : saved.defaultCardIndicator));
  return card?.paymentToken;
}
