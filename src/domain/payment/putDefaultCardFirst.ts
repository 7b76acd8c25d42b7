/**
 * Returns a copy with default cards first; null counts as false.
 */
export function putDefaultCardFirst<Card extends { defaultCardIndicator: boolean | null }>(cards: readonly Card[]) {
  return cards.toSorted((one, other) => Number(other.defaultCardIndicator) - Number(one.defaultCardIndicator));
}
