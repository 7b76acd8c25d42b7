import "@/translations/orderTexts";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import styles from "./InvoicePatientTable.module.css";
import type { InvoicePatient } from "./invoiceDetailsSchema";
import { InvoiceMoney, InvoiceNote, InvoiceTotal } from "./invoiceLayout";

/** An amount in cents by which staff corrected the invoice. */
export interface InvoiceAdjustment {
  amount: number;
  reason?: { value: string; label: string };
}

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
  title,
  invoiceNumber,
  invoiceCreatedAt,
  leadingColumns,
}: InvoiceTableFootProps) {
  const { t } = useTranslation("adminOrders", { lng: language });
  const formatMoney = useMoneyFormatter();
  const parts = [
    { label: t("invoice.gst"), amount: patient.gst },
    { label: t("invoice.qst"), amount: patient.qst },
    {
      label: [t("invoice.adjustment"), adjustment.reason?.label].filter(Boolean).join(" - "),
      amount: adjustment.amount,
    },
  ].filter(({ amount }) => amount !== 0);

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
      <tr>
        <td colSpan={leadingColumns}>
          {invoiceCreatedAt && (
            <InvoiceNote>
              {t("common:labelWithColon", { label: t("invoice.date") })} {invoiceCreatedAt.toLocaleDateString(language)}
            </InvoiceNote>
          )}
        </td>
        <td colSpan={3} className={styles.atEnd}>
          <InvoiceNote>
            {title ?? t("invoice.officialInvoice")} # {invoiceNumber}
          </InvoiceNote>
        </td>
      </tr>
    </tfoot>
  );
}
