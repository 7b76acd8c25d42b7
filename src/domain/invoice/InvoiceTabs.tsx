/*
 * Chooses how an invoice is laid out by the number of its patients. One patient gets a single
 * sheet without tabs; several get a summary tab followed by a tab each. The adjustment belongs to
 * the invoice as a whole, so it is shown in one kind of place: on the only patient's sheet, or
 * else on the summary. Number, date, editor state and update callback pass through to the patient
 * tables and don't reach the summary.
 */
import "@/translations/orderTexts";
import { memo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import { formatName } from "@/core/utilities/formatName";
import { TabMenu } from "@/kit/navigation/TabMenu";
import type { InvoiceAdjustment } from "./InvoiceAdjustment";
import type { InvoiceEditorState, InvoiceTableAction } from "./InvoiceEditorState";
import { InvoiceHeader } from "./InvoiceHeader";
import { InvoicePatientTable } from "./InvoicePatientTable";
import { InvoiceSummaryTable } from "./InvoiceSummaryTable";
import styles from "./InvoiceTabs.module.css";
import type { InvoiceDetails } from "./invoiceDetailsSchema";
import { InvoiceFrame } from "./invoiceLayout";

interface InvoiceTabsProps {
  invoice: InvoiceDetails;
  language: Language;
  adjustment?: InvoiceAdjustment;
  invoiceNumber: string;
  invoiceCreatedAt?: Date;
  /** With it, staff choose lines. */
  editorState?: InvoiceEditorState;
  onUpdate?: (action: InvoiceTableAction) => void;
  compact?: boolean;
}

/** A detailed invoice: a sheet for each patient and, for several, one with what they owe together. */
export const InvoiceTabs = memo(function InvoiceTabs({
  invoice,
  language,
  adjustment,
  compact,
  ...tableProps
}: InvoiceTabsProps) {
  const { t } = useTranslation("adminOrders", { lng: language });
  // The lang attribute tells browsers and screen readers the language of the sheet, which may
  // differ from that of the page around it.
  const drawSheet = (content: ReactNode) => (
    <div className={styles.sheet} lang={language}>
      <InvoiceFrame compact={compact}>{content}</InvoiceFrame>
    </div>
  );

  // All that it held was taken back.
  if (invoice.patients.length === 0 && !adjustment?.amount) return <p>{t("invoice.empty")}</p>;

  // With several patients their tables get no adjustment, because it would otherwise be taken off
  // once per patient and again in the summary.
  const isForOne = invoice.patients.length === 1;
  // Keys are positions, "0", "1" and so on, so two patients of the same name stay apart and none
  // collides with the key "summary".
  const tabs = invoice.patients.map((patient, index) => ({
    key: String(index),
    label: formatName(patient),
    content: drawSheet(
      <>
        <InvoiceHeader tabType="patient" patient={patient} language={language} />
        <InvoicePatientTable
          patient={patient}
          language={language}
          adjustment={isForOne ? adjustment : undefined}
          {...tableProps}
        />
      </>,
    ),
  }));
  if (isForOne) return tabs[0]?.content;

  const summary = drawSheet(
    <>
      <InvoiceHeader tabType="summary" language={language} />
      <InvoiceSummaryTable invoice={invoice} language={language} adjustment={adjustment} />
    </>,
  );
  // Reached without patients only when an adjustment other than 0 remains, which the summary can
  // still show.
  if (tabs.length === 0) return summary;
  return (
    <TabMenu
      label={t("invoice.title")}
      tabs={[{ key: "summary", label: t("invoice.summary"), content: summary }, ...tabs]}
    />
  );
});
