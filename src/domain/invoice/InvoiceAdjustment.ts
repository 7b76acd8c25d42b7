import "@/translations/orderTexts";
import type { TFunction } from "i18next";

/** An amount in cents by which staff corrected the invoice. Of several people it is nobody's own. */
export interface InvoiceAdjustment {
  amount: number;
  reason?: { value: string; label: string };
}

export function describeAdjustment(t: TFunction<"adminOrders">, { reason }: InvoiceAdjustment) {
  return [t("invoice.adjustment"), reason?.label].filter(Boolean).join(" - ");
}
