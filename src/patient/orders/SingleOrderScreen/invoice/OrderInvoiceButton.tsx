import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTenant } from "@/core/tenant/useTenant";
import { InvoiceLanguage } from "@/domain/invoice/InvoiceLanguage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { Section } from "@/kit/layout/Section";
import { openPageWhenReady } from "@/kit/links/openPageWhenReady";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import { config_invoice_type_enum } from "@/schema/generated/enumerations";
import type { SingleOrder } from "../OrderContext";

const DetailedInvoiceModal = lazyDialog(async () => (await import("./DetailedInvoiceModal")).DetailedInvoiceModal);

interface OrderInvoiceButtonProps {
  invoice: Pick<SingleOrder["invoices"][number], "id" | "type" | "document_url">;
}

/** Opens the invoice's document or, as long as it has none, what it was made of. */
export function OrderInvoiceButton({ invoice: { id, type, document_url } }: OrderInvoiceButtonProps) {
  const { t } = useTranslation("orders");
  const { storageBucket } = useTenant().activeTenantConfig;
  const { runAction, isRunning } = useRunningAction();
  const [isDetailOpen, setIsDetailOpen] = useState(false);

  const openDocument = (path: string) =>
    runAction(() =>
      openPageWhenReady(async () => {
        const { findDocumentAddress } = await import("./findDocumentAddress");
        return findDocumentAddress(storageBucket, path);
      }),
    );

  // A manual invoice is nothing but its document.
  if (!document_url && type === config_invoice_type_enum.Manual) return null;
  return (
    <Section>
      <Button
        basic
        fluid
        loading={isRunning}
        onClick={() => (document_url ? openDocument(document_url) : setIsDetailOpen(true))}
      >
        {t(isRunning ? "payment.openingInvoice" : "payment.viewDetailedInvoice")}
      </Button>
      {isDetailOpen && (
        <DetailedInvoiceModal invoiceId={id} language={InvoiceLanguage.French} onClose={() => setIsDetailOpen(false)} />
      )}
    </Section>
  );
}
