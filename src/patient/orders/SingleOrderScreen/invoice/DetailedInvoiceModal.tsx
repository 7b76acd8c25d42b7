/*
 * Loads one invoice by its id and shows it in a fullscreen window. The query runs in an inner
 * component below the error boundary, so whatever it throws replaces only the content, and the
 * window keeps its title and its way to close.
 */
import "@/translations/orderTexts";
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import { fail } from "@/core/utilities/fail";
import { PublishedInvoice } from "@/domain/invoice/PublishedInvoice";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { Modal } from "@/kit/modals/Modal";
import { DetailedInvoiceDocument } from "./DetailedInvoice.generated";

interface DetailedInvoiceModalProps {
  invoiceId: number;
  /** For an invoice that doesn't say in which language it was written. */
  language: Language;
  onClose: () => void;
}

/** What a services invoice is made of. */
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

  // An unknown id gives `null` without a query error, so it is made to fail here and reaches the
  // same boundary.
  const invoice = data.invoice_by_pk ?? fail("There is no such invoice");
  // Only the first adjustment is passed on; an invoice without any gets an amount of 0.
  const amount = invoice.invoice_adjustments[0]?.amount ?? 0;
  return <PublishedInvoice invoice={invoice} language={language} adjustment={{ amount }} />;
}
