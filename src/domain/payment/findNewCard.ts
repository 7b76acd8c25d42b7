interface SavedCard {
  id: string;
  cardExpiry: { month: number; year: number };
}

/** The card that was added since, or renewed: then it has taken the place of the one with its number. */
export function findNewCard<Card extends SavedCard>(saved: readonly Card[], before: readonly SavedCard[]) {
  const describe = ({ id, cardExpiry: { month, year } }: SavedCard) => [id, month, year].join();
  return saved.find((card) => !before.some((known) => describe(known) === describe(card)));
}
