import type { config_invoice_adjustment_code_enum, invoice_bool_exp } from "@/schema/generated/inputTypes";

export interface Adjustment {
  amount: number;
  adjustment_code: config_invoice_adjustment_code_enum;
}

/** Holds for an invoice as long as its adjustment is this one; without one, as long as it has none. */
export function matchAdjustment(adjustment: Adjustment | undefined): invoice_bool_exp {
  const live: invoice_bool_exp["invoice_adjustments"] = { deleted_at: { _is_null: true } };
  if (!adjustment) return { _not: { invoice_adjustments: live } };
  const { amount, adjustment_code } = adjustment;
  return { invoice_adjustments: { ...live, amount: { _eq: amount }, adjustment_code: { _eq: adjustment_code } } };
}
