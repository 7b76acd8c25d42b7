/*
 * Shows a button that leads to an invoice in one of two ways. A stored document is opened through
 * a running action, which also sets the button's loading state and label, while an invoice without
 * one switches on a dialog with its details.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useInvoiceDocument } from "@/domain/invoice/useInvoiceDocument";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { Section } from "@/kit/layout/Section";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { SingleOrder } from "../SingleOrder";

/**
 * The dynamic import keeps the dialog and the texts it imports out of the initial load.
 */
const DetailedInvoiceModal = lazyDialog(async () => (await import("./DetailedInvoiceModal")).DetailedInvoiceModal);

interface OrderInvoiceButtonProps {
  invoice: Pick<SingleOrder["invoices"][number], "id" | "type" | "document_url">;
}

/** Opens the invoice's document or, as long as it has none, what it was made of. */
export function OrderInvoiceButton({ invoice: { id, type, document_url } }: OrderInvoiceButtonProps) {
  const { t } = useTranslation("orders");
  const openDocument = useInvoiceDocument();
  const { runAction, isRunning } = useRunningAction();
  // The dialog is mounted only while this is true, so its query doesn't run before the button is
  // pressed.
  const [isDetailOpen, setIsDetailOpen] = useState(false);

  // A manual invoice is nothing but its document.
  if (!document_url && type === "MANUAL") return null;
  return (
    <Section>
      <Button
        basic
        fluid
        loading={isRunning}
        onClick={() => (document_url ? runAction(() => openDocument(document_url)) : setIsDetailOpen(true))}
      >
        {t(isRunning ? "payment.openingInvoice" : "payment.viewDetailedInvoice")}
      </Button>
      {isDetailOpen && <DetailedInvoiceModal invoiceId={id} language="fr" onClose={() => setIsDetailOpen(false)} />}
    </Section>
  );
}
