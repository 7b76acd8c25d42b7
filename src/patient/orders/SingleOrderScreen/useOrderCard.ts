import { type PaymentCard, usePaymentInformation } from "../../account/payment/usePaymentInformation";
import { isOnAutomaticPayments } from "../getPatientOrderState";
import type { SingleOrder } from "./SingleOrder";

export type OrderCard = PaymentCard | "loading" | "missing";

/** The card that pays an order by itself: the one chosen for it as long as it is saved, or else the default card. */
export function useOrderCard(order: SingleOrder): OrderCard | undefined {
  const information = usePaymentInformation();
  if (!isOnAutomaticPayments(order)) return undefined;
  if (!information || information.cards === "loading") return "loading";
  return findOrderCard(order, information.cards) ?? "missing";
}

export function findOrderCard({ paysafe_card_payment_token }: SingleOrder, cards: readonly PaymentCard[]) {
  return (
    cards.find(({ paymentToken }) => paymentToken === paysafe_card_payment_token) ??
    cards.find(({ defaultCardIndicator }) => defaultCardIndicator)
  );
}
