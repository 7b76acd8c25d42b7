import type { PriceQuoteLine } from "./orderQuoteLines";

/** The amounts of one line in cents, unrounded. Nothing for a line that has no price yet. */
export function getQuoteAmounts(
  { total_amount, duration_in_months }: Pick<PriceQuoteLine, "total_amount" | "duration_in_months">,
  coveragePercent: number | undefined,
) {
  if (!total_amount) return undefined;
  const months = duration_in_months || 1;
  const toPay = (total_amount * (100 - (coveragePercent ?? 0))) / 100;
  return {
    months,
    total: total_amount,
    monthly: total_amount / months,
    totalToPay: toPay,
    monthlyToPay: toPay / months,
  };
}

export type QuoteAmounts = NonNullable<ReturnType<typeof getQuoteAmounts>>;
