/*
 * Shows a published services invoice in a fullscreen dialog, read from the stored record and in
 * the patient's preferred language. The first adjustment, if there is one, is passed on with its
 * code turned into a readable reason. An error boundary inside the modal keeps a record that can't
 * be rendered from taking the dialog's frame and close button with it.
 */
import { useTranslation } from "react-i18next";
import { PublishedInvoice } from "@/domain/invoice/PublishedInvoice";
import { toInvoiceLanguage } from "@/domain/invoice/toInvoiceLanguage";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Modal } from "@/kit/modals/Modal";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { useAdjustmentReason } from "./useAdjustmentReason";

interface PublishedInvoiceModalProps {
  invoice: admin_invoice_fieldsFragment;
  /** Of the patient. */
  preferredLanguage: string;
  onClose: () => void;
}

/** A services invoice as the patient got it. */
export function PublishedInvoiceModal({ invoice, preferredLanguage, onClose }: PublishedInvoiceModalProps) {
  const { t } = useTranslation("adminOrders");
  const describeReason = useAdjustmentReason();
  // Undefined when the list is empty, and then the `&&` below passes no adjustment on.
  const adjustment = invoice.invoice_adjustments[0];

  return (
    <Modal open size="fullscreen" title={t("invoice.title")} onClose={onClose}>
      <ErrorBoundary>
        <PublishedInvoice
          compact
          invoice={invoice}
          language={toInvoiceLanguage(preferredLanguage)}
          adjustment={adjustment && { amount: adjustment.amount, reason: describeReason(adjustment.adjustment_code) }}
        />
      </ErrorBoundary>
    </Modal>
  );
}
