/*
 * Checks how an invoice's stored amounts turn into the subtotals and the one closing total that
 * are shown. Each case changes a plain unpaid invoice and names only what should differ from its
 * usual result.
 */
import { expect, test } from "vitest";
import { getInvoiceSummary } from "./getInvoiceSummary";

/**
 * The balance is read and not recalculated, so a case that changes what was paid or billed has to
 * set a fitting balance too.
 */
const invoice = {
  amount: 10_000,
  total_rx_amount: 25_000,
  paid: 0,
  balance: 10_000,
  refunded_amount: 0,
  adjustment_amount: 0,
  invoice_adjustments: [],
  credit_notes: [],
};

// The columns are name, changes, expected subtotals and expected total. In the case with the
// refund to come, 10000 - 500 credited gives 9500 billed; the 10000 paid differs from that and is
// listed, and the balance of -500 becomes 500 to refund.
test.each([
  ["paid", { paid: 10_000, balance: 0 }, {}, { totalPaid: 10_000 }],
  [
    "lowered",
    {
      adjustment_amount: -1500,
      invoice_adjustments: [{ adjustment_code: "ACCOUNTING" as const, amount: -1500 }],
      balance: 8500,
    },
    { adjustments: { ACCOUNTING: -1500 }, adjustedTotal: 8500 },
    { totalToPay: 8500 },
  ],
  ["overpaid", { paid: 12_000, balance: -2000 }, { paidAmount: 12_000 }, { totalToRefund: 2000 }],
  [
    "credited, the refund to come",
    { paid: 10_000, balance: -500, credit_notes: [{ amount: 500 }] },
    { adjustedTotal: 9500, paidAmount: 10_000 },
    { totalToRefund: 500 },
  ],
  [
    "credited, and paid without that",
    { paid: 9500, balance: 0, credit_notes: [{ amount: 500 }] },
    { adjustedTotal: 9500 },
    { totalPaid: 9500 },
  ],
  ["paid in part", { paid: 5000, balance: 5000 }, { paidAmount: 5000 }, { totalToPay: 5000 }],
  [
    "refunded",
    { paid: 12_000, refunded_amount: 2000, balance: 0 },
    { paidAmount: 12_000, refundedAmount: 2000 },
    { totalPaid: 10_000 },
  ],
])("an invoice that is %s", (_, changes, subTotals, total) => {
  // Strict equality also fails on a key that is present but undefined, so this proves that
  // needless subtotals are really left out.
  expect(getInvoiceSummary({ ...invoice, ...changes })).toStrictEqual({
    subTotals: { totalRxAmount: 25_000, amount: 10_000, adjustments: {}, ...subTotals },
    total,
  });
});
