import type { Language } from "../translation/language";

/** Whole cents as Canadian dollars; `symbol: false` gives the bare number with two decimals. */
export function formatMoney(cents: number, language: Language, { symbol = true } = {}): string {
  const format = new Intl.NumberFormat(
    `${language}-CA`,
    symbol ? { style: "currency", currency: "CAD" } : { minimumFractionDigits: 2, maximumFractionDigits: 2 },
  );
  // Some devices write the Canadian dollar as "CA$".
  return format.format(cents / 100).replace("CA", "");
}
