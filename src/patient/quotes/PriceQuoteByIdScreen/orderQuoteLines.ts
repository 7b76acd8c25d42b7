import type { PriceQuote } from "@/core/functions/createFunctionsApi";

export type PriceQuoteLine = PriceQuote["line_items"][number];

export interface OrderedQuoteLine {
  item: PriceQuoteLine;
  /** The brand that this line is a cheaper equivalent of. */
  genericOf?: PriceQuoteLine;
  /** Whether a cheaper equivalent stands above this line. */
  hasGeneric: boolean;
}

/** Puts each generic just above the brand it stands for. One whose brand the quote no longer holds keeps its place. */
export function orderQuoteLines(items: readonly PriceQuoteLine[]): OrderedQuoteLine[] {
  const findBrand = (item: PriceQuoteLine) =>
    items.find(({ id }) => id !== item.id && id === (item.is_generic_of_id ?? undefined));
  const ordered = items.filter((item) => !findBrand(item));
  for (const item of items) {
    const brand = findBrand(item);
    if (!brand) continue;
    const place = ordered.indexOf(brand);
    ordered.splice(place < 0 ? ordered.length : place, 0, item);
  }
  return ordered.map((item) => ({
    item,
    genericOf: findBrand(item),
    hasGeneric: items.some((other) => other.id !== item.id && other.is_generic_of_id === item.id),
  }));
}
