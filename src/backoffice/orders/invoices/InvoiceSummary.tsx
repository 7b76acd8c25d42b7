/*
 * Lays out an invoice as a table: its id and status, the sub-totals, one total, and then the rows
 * that only some invoices have. The amounts come from a single balance summary, which is split
 * into a list of sub-total lines and a total whose shape decides its label and icon.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { formatInvoiceId } from "@/domain/displayIds";
import { getInvoiceSummary, type InvoiceBalanceSummary } from "@/domain/invoice/getInvoiceSummary";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import type { config_invoice_adjustment_code_enum } from "@/schema/generated/inputTypes";
import { InvoiceDocumentButton } from "./InvoiceDocumentButton";
import { InvoiceStatusBadge } from "./InvoiceStatusBadge";
import styles from "./InvoiceSummary.module.css";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { PaidIcon, RefundIcon } from "./totalIcons";
import { TransactionsModal } from "./transactions/TransactionsModal";

interface InvoiceSummaryProps {
  invoice: admin_invoice_fieldsFragment;
  /** Cents to give back, since the order was cancelled. */
  toGiveBack?: number;
}

/** What the order costs, what was paid of it, and what that leaves. */
export function InvoiceSummary({ invoice, toGiveBack = 0 }: InvoiceSummaryProps) {
  const { t } = useTranslation("adminOrders");
  const formatMoney = useMoneyFormatter();
  // The assertion rests on a summary existing for the invoice passed in; without one, this
  // destructuring would throw.
  const { subTotals, total } = getInvoiceSummary(invoice)!;

  // An amount to give back above 0 does two things: it adds the row that names it, and marks the
  // transactions as the next step. At 0 both are off, though the transactions still show if there
  // are some.
  return (
    <DetailTable className={styles.summary}>
      <DetailRow title={t("invoice.id")}>{formatInvoiceId(invoice.id)}</DetailRow>
      <DetailRow title={t("invoice.status")}>
        <InvoiceStatusBadge status={invoice.status} />
      </DetailRow>
      {listSubTotals(subTotals).map(([text, amount]) => (
        <DetailRow key={text} title={t(`invoice.${text}`)}>
          {formatMoney(amount)}
        </DetailRow>
      ))}
      <TotalRow total={total} />
      {toGiveBack > 0 && (
        <tr>
          <td colSpan={2} className={styles.toGiveBack}>
            {t("keptPayment", { amount: formatMoney(toGiveBack) })}
          </td>
        </tr>
      )}
      {invoice.transactions.length > 0 && (
        <DetailRow title={t("invoice.transactions.title")}>
          <TransactionsModal invoice={invoice} isNextStep={toGiveBack > 0} />
        </DetailRow>
      )}
      {invoice.type === "MANUAL" && (
        <DetailRow title={t("invoice.document")}>
          <InvoiceDocumentButton path={invoice.document_url} />
        </DetailRow>
      )}
    </DetailTable>
  );
}

/**
 * The total is told apart by which key it has, not by its amount, so a total paid of 0 still reads
 * as paid. After the two checks, only the total to pay is left for the last line.
 */
function TotalRow({ total }: Pick<InvoiceBalanceSummary, "total">) {
  const { t } = useTranslation("adminOrders");
  const formatMoney = useMoneyFormatter();
  const show = (icon: ReactNode, label: string, amount: number) => (
    <DetailRow
      title={
        <span className={styles.total}>
          {icon}
          {label}
        </span>
      }
    >
      <strong>{formatMoney(amount)}</strong>
    </DetailRow>
  );
  if ("totalPaid" in total) return show(<PaidIcon />, t("invoice.totalPaid"), total.totalPaid);
  if ("totalToRefund" in total) return show(<RefundIcon />, t("invoice.totalToRefund"), total.totalToRefund);
  return show(null, t("invoice.totalToPay"), total.totalToPay);
}

type SubTotals = InvoiceBalanceSummary["subTotals"];
/**
 * These texts double as row keys and as the ends of translation keys, so a new sub-total or
 * adjustment code needs a translation under the same name.
 */
type SubTotalText =
  Exclude<keyof SubTotals, "adjustments"> | `adjustments.${Lowercase<config_invoice_adjustment_code_enum>}`;

/** In their order, with a line for each kind of adjustment. */
function listSubTotals(subTotals: SubTotals) {
  // Plain numbers stay even at 0, while adjustments of 0 are dropped and negative ones kept. Given
  // a sub-total "a" of 0 and adjustments X of -200 and Y of 0, the lines are "a" with 0 and
  // "adjustments.x" with -200. The rows follow the key order of the summary object.
  const lines = Object.entries(subTotals).flatMap(([text, value]) =>
    typeof value === "number"
      ? [[text, value]]
      : Object.entries(value)
          .filter(([, amount]) => amount !== 0)
          .map(([code, amount]) => [`adjustments.${code.toLowerCase()}`, amount]),
  );
  // The cast is needed since Object.entries and toLowerCase widen the names to string. The
  // compiler therefore won't notice a second nested group, which would also get the adjustments
  // prefix.
  return lines as [SubTotalText, number][];
}
