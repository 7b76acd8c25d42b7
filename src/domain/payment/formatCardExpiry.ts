/** "March 2028", "mars 2028". */
export function formatCardExpiry({ year, month }: { year: number; month: number }, locale: string) {
  // `Date` counts months from 0, so March, 3, becomes 2.
  return new Date(year, month - 1).toLocaleDateString(locale, { month: "long", year: "numeric" });
}
