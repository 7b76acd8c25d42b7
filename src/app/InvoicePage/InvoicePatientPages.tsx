/*
 * Lays an invoice out as sheets for printing. Each patient gets a page with header and table, and
 * a correction goes either into the only patient's table or onto a summary page, never both.
 * Title, number and date travel together as `numberProps` to whichever table needs them.
 */
import { type Key, memo, type ReactNode } from "react";
import type { Language } from "@/core/translation/language";
import type { InvoiceAdjustment } from "@/domain/invoice/InvoiceAdjustment";
import { InvoiceHeader } from "@/domain/invoice/InvoiceHeader";
import { InvoiceNumberRow } from "@/domain/invoice/InvoiceNumberRow";
import { InvoicePatientTable } from "@/domain/invoice/InvoicePatientTable";
import { InvoiceSummaryTable } from "@/domain/invoice/InvoiceSummaryTable";
import type { InvoiceDetails } from "@/domain/invoice/invoiceDetailsSchema";
import { InvoiceFrame, InvoicePrintPage } from "@/domain/invoice/invoiceLayout";
import { Notice } from "@/kit/feedback/Notice";

interface InvoicePatientPagesProps {
  invoice: InvoiceDetails;
  language: Language;
  /**
   * Always given; an amount of 0 means that nothing was corrected.
   */
  adjustment: InvoiceAdjustment;
  /** Says that the invoice no longer holds. */
  replacement?: string;
  title: string;
  invoiceNumber: string;
  invoiceCreatedAt: Date;
}

/**
 * One sheet for each patient, with that patient's own total. What several people's bill was corrected by stands on a last one,
 * with what they owe together.
 */
export const InvoicePatientPages = memo(function InvoicePatientPages({
  invoice,
  language,
  adjustment,
  replacement,
  ...numberProps
}: InvoicePatientPagesProps) {
  // Two patients and -2.50 give three sheets, two patients and 0 give two, and one patient gives
  // one whatever the amount. Without patients, only a correction still yields a sheet.
  const isForOne = invoice.patients.length === 1;
  // Wraps content in one sheet and repeats the replacement notice on each, since printed sheets
  // may be separated. The key is the patient's index or "summary", so the two can't collide.
  const drawPage = (key: Key, content: ReactNode) => (
    <InvoicePrintPage key={key} lang={language}>
      <InvoiceFrame>
        {replacement && <Notice type="warning">{replacement}</Notice>}
        {content}
      </InvoiceFrame>
    </InvoicePrintPage>
  );

  return (
    <main>
      {invoice.patients.map((patient, index) =>
        drawPage(
          index,
          <>
            <InvoiceHeader tabType="patient" patient={patient} language={language} />
            <InvoicePatientTable
              patient={patient}
              language={language}
              adjustment={isForOne ? adjustment : undefined}
              {...numberProps}
            />
          </>,
        ),
      )}
      {!isForOne &&
        adjustment.amount !== 0 &&
        drawPage(
          "summary",
          <>
            <InvoiceHeader tabType="summary" language={language} />
            <InvoiceSummaryTable invoice={invoice} language={language} adjustment={adjustment}>
              <InvoiceNumberRow language={language} columns={[1, 1]} {...numberProps} />
            </InvoiceSummaryTable>
          </>,
        )}
    </main>
  );
});
