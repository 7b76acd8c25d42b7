import "@/translations/orderTexts";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import styles from "./InvoicePatientTable.module.css";
import { InvoiceNote } from "./invoiceLayout";

interface InvoiceNumberRowProps {
  language: Language;
  /** What the sheet is, unless it is an official invoice. */
  title?: string;
  invoiceNumber: string;
  invoiceCreatedAt?: Date;
  /** How many columns each of the two notes takes. */
  columns: [number, number];
}

/** Last on a sheet: the invoice's day and number. */
export function InvoiceNumberRow({ language, title, invoiceNumber, invoiceCreatedAt, columns }: InvoiceNumberRowProps) {
  const { t } = useTranslation("adminOrders", { lng: language });
  return (
    <tr>
      <td colSpan={columns[0]}>
        {invoiceCreatedAt && (
          <InvoiceNote>
            {t("common:labelWithColon", { label: t("invoice.date") })} {invoiceCreatedAt.toLocaleDateString(language)}
          </InvoiceNote>
        )}
      </td>
      <td colSpan={columns[1]} className={styles.atEnd}>
        <InvoiceNote>
          {title ?? t("invoice.officialInvoice")} # {invoiceNumber}
        </InvoiceNote>
      </td>
    </tr>
  );
}
