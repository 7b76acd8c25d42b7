import { sumBy } from "@/core/utilities/arrayHelpers";
import { fail } from "@/core/utilities/fail";
import type { config_invoice_adjustment_code_enum } from "@/schema/generated/inputTypes";

/** Amounts in cents. */
interface SummedInvoice {
  amount: number;
  total_rx_amount: number;
  paid?: number | null;
  balance?: number | null;
  refunded_amount?: number | null;
  adjustment_amount?: number | null;
  /** Without the deleted ones. */
  invoice_adjustments: readonly { amount: number; adjustment_code: config_invoice_adjustment_code_enum }[];
  /** Without the deleted ones. What they take off is shown in the totals alone. */
  credit_notes: readonly { amount: number }[];
}

/** In the order in which they are shown. What says nothing new is left out. */
interface SubTotals {
  totalRxAmount: number;
  amount: number;
  adjustments: Partial<Record<config_invoice_adjustment_code_enum, number>>;
  adjustedTotal?: number;
  paidAmount?: number;
  refundedAmount?: number;
}

export interface InvoiceBalanceSummary {
  subTotals: SubTotals;
  total: { totalPaid: number } | { totalToRefund: number } | { totalToPay: number };
}

/** What an invoice comes to, as both faces show it. */
export function getInvoiceSummary(invoice: SummedInvoice | null | undefined): InvoiceBalanceSummary | null {
  if (!invoice) return null;
  const adjustment = invoice.adjustment_amount ?? fail("The invoice adjustment amount is undefined");
  const balance = invoice.balance ?? fail("The invoice balance is undefined");
  const paid = invoice.paid ?? fail("The invoice paid amount is undefined");
  const refunded = invoice.refunded_amount ?? 0;
  const credited = sumBy(invoice.credit_notes, ({ amount }) => amount);
  const billed = invoice.amount + adjustment - credited;

  return {
    subTotals: {
      totalRxAmount: invoice.total_rx_amount,
      amount: invoice.amount,
      adjustments: Object.fromEntries(
        invoice.invoice_adjustments.map(({ adjustment_code, amount }) => [adjustment_code, amount]),
      ),
      ...((adjustment !== 0 || credited !== 0) && { adjustedTotal: billed }),
      ...(paid > 0 && paid !== billed && { paidAmount: paid }),
      ...(refunded > 0 && { refundedAmount: refunded }),
    },
    total: getTotal(balance, billed),
  };
}

function getTotal(balance: number, billed: number): InvoiceBalanceSummary["total"] {
  if (balance === 0) return { totalPaid: billed };
  return balance < 0 ? { totalToRefund: -balance } : { totalToPay: balance };
}
