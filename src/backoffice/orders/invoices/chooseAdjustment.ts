import type { InvoiceAdjustmentValue } from "./InvoiceAdjustmentForm";
import type { Adjustment } from "./matchAdjustment";

/**
 * What corrects the next invoice: what staff have confirmed for it, else what corrects the one whose place it takes. As long as
 * it holds nothing there is nothing to take over.
 */
export function chooseAdjustment(
  confirmed: InvoiceAdjustmentValue | undefined,
  former: { invoice_adjustments: readonly Adjustment[] } | undefined,
  hasLines: boolean,
): Adjustment | undefined {
  const inherited = hasLines ? former?.invoice_adjustments[0] : undefined;
  const chosen = confirmed ? { amount: confirmed.amount, adjustment_code: confirmed.reason.value } : inherited;
  return chosen?.amount ? { amount: chosen.amount, adjustment_code: chosen.adjustment_code } : undefined;
}
