import { findCardToCharge } from "@/domain/payment/findCardToCharge";
import { type PaymentCard, usePaymentInformation } from "../../account/payment/usePaymentInformation";
import { isOrderConfirmed } from "../../delivery/isOrderConfirmed";
import { isOnAutomaticPayments } from "../getPatientOrderState";
import type { SingleOrder } from "./SingleOrder";

export type OrderCard = PaymentCard | "loading" | "missing";

/** The card that pays an order by itself. */
export function useOrderCard(order: SingleOrder): OrderCard | undefined {
  const information = usePaymentInformation();
  if (!isOnAutomaticPayments(order)) return undefined;
  if (!information || information.cards === "loading") return "loading";
  const card = isOrderConfirmed(order)
    ? findCardToCharge(order.paysafe_card_payment_token, information.cards)
    : findOrderCard(order, information.cards);
  return card ?? "missing";
}

/** What an order is confirmed with: the card chosen for it as long as it is saved, or else the default card. */
export function findOrderCard({ paysafe_card_payment_token }: SingleOrder, cards: readonly PaymentCard[]) {
  return (
    cards.find(({ paymentToken }) => paymentToken === paysafe_card_payment_token) ??
    cards.find(({ defaultCardIndicator }) => defaultCardIndicator)
  );
}
