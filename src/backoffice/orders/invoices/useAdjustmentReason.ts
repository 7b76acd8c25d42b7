import { useTranslation } from "react-i18next";
import type { config_invoice_adjustment_code_enum } from "@/schema/generated/inputTypes";

/** Why an invoice was corrected, as a choice of a select. */
export interface AdjustmentReason {
  value: config_invoice_adjustment_code_enum;
  label: string;
}

export function useAdjustmentReason() {
  const { t } = useTranslation("adminOrders");

  return (code: config_invoice_adjustment_code_enum): AdjustmentReason => ({
    value: code,
    label: t(`invoice.adjustmentCode.${code.toLowerCase() as Lowercase<typeof code>}`),
  });
}
