/*
 * Closes one patient's table with the taxes, the adjustment and the amount to pay, and then a row
 * for the invoice number. Labels and amounts stand in two neighbouring cells that are filled from
 * the same list, which keeps them level with each other. The props that aren't used here go on
 * unchanged to the number row.
 */
import "@/translations/orderTexts";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { describeAdjustment, type InvoiceAdjustment } from "./InvoiceAdjustment";
import { InvoiceNumberRow } from "./InvoiceNumberRow";
import styles from "./InvoicePatientTable.module.css";
import type { InvoicePatient } from "./invoiceDetailsSchema";
import { InvoiceMoney, InvoiceTotal } from "./invoiceLayout";

interface InvoiceTableFootProps {
  patient: InvoicePatient;
  language: Language;
  adjustment?: InvoiceAdjustment;
  title?: string;
  invoiceNumber: string;
  invoiceCreatedAt?: Date;
  /** How many columns stand before the last three. */
  leadingColumns: number;
}

export function InvoiceTableFoot({
  patient,
  language,
  adjustment = { amount: 0 },
  leadingColumns,
  ...numberProps
}: InvoiceTableFootProps) {
  const { t } = useTranslation("adminOrders", { lng: language });
  const formatMoney = useMoneyFormatter();
  // Amounts of 0 are dropped, so an invoice without taxes or adjustment shows the total alone. The
  // labels serve as React keys below and therefore have to differ from one another.
  const parts = [
    { label: t("invoice.gst"), amount: patient.gst },
    { label: t("invoice.qst"), amount: patient.qst },
    { label: describeAdjustment(t, adjustment), amount: adjustment.amount },
  ].filter(({ amount }) => amount !== 0);

  // Both rows span leadingColumns + 3 columns: here as leadingColumns, 2 and 1, in the number row
  // as leadingColumns and 3. The taxes are listed but not added again, since the patient's total
  // includes them: 5580 with an adjustment of -500 comes to 5080.
  return (
    <tfoot>
      <tr>
        <td colSpan={leadingColumns}>
          {patient.health_insurance_number && (
            <>
              <span className={styles.dim}>{t("invoice.ramq")}</span> {patient.health_insurance_number}
            </>
          )}
        </td>
        <td colSpan={2} className={styles.totals}>
          {parts.map(({ label }) => (
            <div key={label}>{label}</div>
          ))}
          <InvoiceTotal>{t("invoice.totalToPay")}</InvoiceTotal>
        </td>
        <td className={styles.totals}>
          {parts.map(({ label, amount }) => (
            <InvoiceMoney key={label}>{formatMoney(amount)}</InvoiceMoney>
          ))}
          <InvoiceTotal>{formatMoney(patient.total + adjustment.amount)}</InvoiceTotal>
        </td>
      </tr>
      <InvoiceNumberRow language={language} columns={[leadingColumns, 3]} {...numberProps} />
    </tfoot>
  );
}
