import type { Language } from "@/core/translation/language";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { InvoiceAdjustment } from "./InvoiceAdjustment";
import { InvoiceTabs } from "./InvoiceTabs";
import { invoiceDetailsSchema } from "./invoiceDetailsSchema";

interface PublishedInvoiceProps {
  invoice: { id: number; details: unknown; created_at: string };
  /** For an invoice that doesn't say in which language it was written. */
  language: Language;
  adjustment?: InvoiceAdjustment;
  compact?: boolean;
}

/** A services invoice as it was published: what each person of the family got, and who paid for it. */
export function PublishedInvoice({ invoice, language, ...props }: PublishedInvoiceProps) {
  const details = invoiceDetailsSchema.parse(invoice.details);
  return (
    <InvoiceTabs
      invoice={details}
      language={details.language ?? language}
      invoiceNumber={String(invoice.id)}
      invoiceCreatedAt={parseServerDate(invoice.created_at)}
      {...props}
    />
  );
}
