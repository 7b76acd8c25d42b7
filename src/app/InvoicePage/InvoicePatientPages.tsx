import { memo } from "react";
import type { Language } from "@/core/translation/language";
import { InvoiceHeader } from "@/domain/invoice/InvoiceHeader";
import { InvoicePatientTable } from "@/domain/invoice/InvoicePatientTable";
import type { InvoiceAdjustment } from "@/domain/invoice/InvoiceTableFoot";
import type { InvoiceDetails } from "@/domain/invoice/invoiceDetailsSchema";
import { InvoiceFrame, InvoicePrintPage } from "@/domain/invoice/invoiceLayout";
import { Notice } from "@/kit/feedback/Notice";

interface InvoicePatientPagesProps {
  invoice: InvoiceDetails;
  language: Language;
  adjustment: InvoiceAdjustment;
  /** Says that the invoice no longer holds. */
  replacement?: string;
  title: string;
  invoiceNumber: string;
  invoiceCreatedAt: Date;
}

/** One sheet for each patient, with that patient's own total. */
export const InvoicePatientPages = memo(function InvoicePatientPages({
  invoice,
  language,
  replacement,
  ...tableProps
}: InvoicePatientPagesProps) {
  return (
    <main>
      {invoice.patients.map((patient, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the record is frozen
        <InvoicePrintPage key={index} lang={language}>
          <InvoiceFrame>
            {replacement && <Notice type="warning">{replacement}</Notice>}
            <InvoiceHeader tabType="patient" patient={patient} language={language} />
            <InvoicePatientTable patient={patient} language={language} {...tableProps} />
          </InvoiceFrame>
        </InvoicePrintPage>
      ))}
    </main>
  );
});
