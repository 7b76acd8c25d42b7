interface SavedCard {
  paymentToken: string;
  defaultCardIndicator: boolean;
}

/** The card that pays an order by itself. One that was chosen for this very order is not replaced by another. */
export function findCardToCharge<Card extends SavedCard>(
  chosenToken: string | null | undefined,
  cards: readonly Card[],
) {
  return cards.find((card) => (chosenToken ? card.paymentToken === chosenToken : card.defaultCardIndicator));
}
