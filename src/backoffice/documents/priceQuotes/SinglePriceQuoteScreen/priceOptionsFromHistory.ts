/**
 * Boils entered prices down to one option for each distinct amount. Sorting them newest first
 * means that the first sight of an amount fixes both its lastEntered and its place in the Map,
 * while later sights only raise its count.
 */
interface EnteredPrice {
  /** Cents. */
  total_amount: number | null;
  created_at: string;
}

export interface PriceFromHistory {
  amount: number;
  /** How many quotes have it. */
  count: number;
  lastEntered: string;
}

/** Each amount once, the one entered last first. */
export function priceOptionsFromHistory(prices: readonly EnteredPrice[]): PriceFromHistory[] {
  const found = new Map<number, PriceFromHistory>();
  for (const { total_amount, created_at } of [...prices].sort(compareNewestFirst)) {
    if (!total_amount) continue;
    const known = found.get(total_amount);
    if (known) known.count += 1;
    else found.set(total_amount, { amount: total_amount, count: 1, lastEntered: created_at });
  }
  return [...found.values()];
}

function compareNewestFirst(one: EnteredPrice, other: EnteredPrice) {
  return other.created_at.localeCompare(one.created_at);
}
