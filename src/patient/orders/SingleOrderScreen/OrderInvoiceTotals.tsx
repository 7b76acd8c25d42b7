/*
 * Breaks an invoice down into rows of amounts, ending with one total. getInvoiceSummary does the
 * reckoning; the code here only decides which rows appear and in what order. The total comes in
 * one of three shapes, paid, to refund or to pay, told apart by the key it carries.
 */
import { useTranslation } from "react-i18next";
import { getInvoiceSummary, type InvoiceBalanceSummary } from "@/domain/invoice/getInvoiceSummary";
import { CheckCircleIcon, RefreshIcon } from "@/kit/icons/pictures";
import { AmountRow, AmountRows } from "@/kit/typography/AmountRows";
import type { SingleOrder } from "./SingleOrder";

interface OrderInvoiceTotalsProps {
  invoice: SingleOrder["invoices"][number];
  /** Nothing more is to be paid. */
  isCancelled?: boolean;
}

/** What the order costs, what was paid of it, and what that leaves. */
export function OrderInvoiceTotals({ invoice, isCancelled }: OrderInvoiceTotalsProps) {
  const { t } = useTranslation("orders");
  const { subTotals, total } = getInvoiceSummary(invoice)!;
  // The first two amounts have a row in any case. The rest collects the amounts that may be
  // absent.
  const { totalRxAmount, amount, adjustments, ...changes } = subTotals;

  // Amounts such as paidAmount are compared with undefined, so a zero still gets its row. For a
  // cancelled order only a total to pay is hidden; a total paid or to be refunded remains.
  return (
    <AmountRows>
      <AmountRow label={t("payment.totalRxAmount")} amount={totalRxAmount} />
      <AmountRow label={t("payment.amount")} amount={amount} />
      {(["accounting", "brisel", "reproduction"] as const).map((code) => {
        // The lower-case code names the translation, its upper-case form the adjustment:
        // "accounting" looks up "ACCOUNTING".
        const adjustment = adjustments[code.toUpperCase() as Uppercase<typeof code>];
        return adjustment && <AmountRow key={code} label={t(`payment.adjustments.${code}`)} amount={adjustment} />;
      })}
      {(["adjustedTotal", "paidAmount", "refundedAmount"] as const).map(
        (entry) =>
          changes[entry] !== undefined && (
            <AmountRow key={entry} label={t(`payment.${entry}`)} amount={changes[entry]} />
          ),
      )}
      {!(isCancelled && "totalToPay" in total) && <TotalRow total={total} />}
    </AmountRows>
  );
}

/**
 * Each check on a key narrows the type, so after the first two only totalToPay is left for the
 * last row, the one without an icon.
 */
function TotalRow({ total }: Pick<InvoiceBalanceSummary, "total">) {
  const { t } = useTranslation("orders");
  if ("totalPaid" in total) {
    return <AmountRow isTotal icon={<CheckCircleIcon />} label={t("payment.totalPaid")} amount={total.totalPaid} />;
  }
  if ("totalToRefund" in total) {
    return <AmountRow isTotal icon={<RefreshIcon />} label={t("payment.totalToRefund")} amount={total.totalToRefund} />;
  }
  return <AmountRow isTotal label={t("payment.totalToPay")} amount={total.totalToPay} />;
}
