/** A card is good until the end of its month. */
export function isCardExpired({ cardExpiry: { year, month } }: { cardExpiry: { year: number; month: number } }) {
  return new Date(year, month) <= new Date();
}
