/*
 * Sorts a copy of the cards by their default mark.
 */
import type { PaymentCard } from "./usePaymentInformation";

export function putDefaultCardFirst(cards: readonly PaymentCard[]) {
  // A marked card counts 1 and precedes 0; ties keep their order.
  return cards.toSorted((one, other) => Number(other.defaultCardIndicator) - Number(one.defaultCardIndicator));
}
