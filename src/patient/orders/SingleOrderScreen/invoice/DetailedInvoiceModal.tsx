import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { InvoiceLanguage } from "@/domain/invoice/InvoiceLanguage";
import { InvoiceTabs } from "@/domain/invoice/InvoiceTabs";
import { invoiceDetailsSchema } from "@/domain/invoice/invoiceDetailsSchema";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { Modal } from "@/kit/modals/Modal";
import { DetailedInvoiceDocument } from "./DetailedInvoice.generated";

interface DetailedInvoiceModalProps {
  invoiceId: number;
  /** For an invoice that doesn't say in which language it was written. */
  language: InvoiceLanguage;
  onClose: () => void;
}

/** A services invoice as it was published: what each person of the family got, and who paid for it. */
export function DetailedInvoiceModal({ onClose, ...invoice }: DetailedInvoiceModalProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <Modal open size="fullscreen" title={t("invoice.title")} onClose={onClose}>
      <ErrorBoundary>
        <DetailedInvoice {...invoice} />
      </ErrorBoundary>
    </Modal>
  );
}

function DetailedInvoice({ invoiceId, language }: Omit<DetailedInvoiceModalProps, "onClose">) {
  const { data, error } = useQuery(DetailedInvoiceDocument, { variables: { id: invoiceId } });
  if (!data && error) throw error;
  if (!data) return <Loader />;

  const { details, created_at, invoice_adjustments } = data.invoice_by_pk ?? fail("There is no such invoice");
  const invoice = invoiceDetailsSchema.parse(details);
  return (
    <InvoiceTabs
      invoice={invoice}
      language={invoice.language ?? language}
      adjustment={{ amount: invoice_adjustments[0]?.amount ?? 0 }}
      invoiceNumber={String(invoiceId)}
      invoiceCreatedAt={parseServerDate(created_at)}
      onUpdate={doNothing}
    />
  );
}

function doNothing() {}
