import { startOfMonth } from "date-fns";

interface SavedCard {
  defaultCardIndicator?: boolean | null;
  cardExpiry?: { month: number; year: number } | null;
}

/** A card that expires this month no longer counts: the next order may be paid after it. */
export function hasNoValidDefaultCard(cards: readonly SavedCard[]) {
  const thisMonth = startOfMonth(new Date());
  return !cards.some(
    ({ defaultCardIndicator, cardExpiry }) =>
      defaultCardIndicator && cardExpiry && new Date(cardExpiry.year, cardExpiry.month - 1) > thisMonth,
  );
}
