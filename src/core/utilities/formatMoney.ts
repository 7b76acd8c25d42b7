import type { Language } from "../translation/language";

/** Making one takes longer than a hundred amounts. */
const formats = new Map<string, Intl.NumberFormat>();

/** Whole cents as Canadian dollars; `symbol: false` gives the bare number with two decimals. */
export function formatMoney(cents: number, language: Language, { symbol = true } = {}): string {
  const key = `${language} ${symbol}`;
  const format = formats.get(key) ?? createFormat(language, symbol);
  formats.set(key, format);
  // Some devices write the Canadian dollar as "CA$".
  return format.format(cents / 100).replace("CA", "");
}

function createFormat(language: Language, symbol: boolean) {
  return new Intl.NumberFormat(
    `${language}-CA`,
    symbol ? { style: "currency", currency: "CAD" } : { minimumFractionDigits: 2, maximumFractionDigits: 2 },
  );
}
