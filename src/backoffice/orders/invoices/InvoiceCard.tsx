import { useState } from "react";
import { useTranslation } from "react-i18next";
import { isSettled } from "@/domain/payment/getInvoicePayment";
import { PaymentInDoubtNotice } from "@/domain/payment/PaymentInDoubtNotice";
import { Card, CardSection } from "@/kit/layout/Card";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { InvoiceActions } from "./InvoiceActions";
import { InvoiceSummary } from "./InvoiceSummary";
import { ManualInvoiceModal } from "./ManualInvoiceModal";
import { NoInvoiceActions } from "./NoInvoiceActions";
import type { InvoiceDraft } from "./ServicesInvoicePreview";

const ServicesInvoicePreview = lazyDialog(
  async () => (await import("./ServicesInvoicePreview")).ServicesInvoicePreview,
);

/** What the order costs, and what was paid. */
export function InvoiceCard({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const invoice = getOrderInvoice(order);
  // Kept here, since all below changes with the first write of a new invoice, and the window has more to write then.
  const [isPreviewOpen, setIsPreviewOpen] = useState(false);
  const [draft, setDraft] = useState<InvoiceDraft>({});

  return (
    <>
      <Card
        title={t("invoice.title")}
        buttons={
          invoice?.type === "MANUAL" && (
            <ManualInvoiceModal
              order={order}
              invoice={invoice}
              triggerContent={t("invoice.edit")}
              title={t("invoice.form.title")}
              submitButtonText={t("invoice.form.submit")}
            />
          )
        }
      >
        <CardSection>
          {invoice ? (
            <>
              <InvoiceSummary invoice={invoice} />
              {!isSettled(invoice) && <PaymentInDoubtNotice invoiceId={invoice.id} />}
              <InvoiceActions order={order} invoice={invoice} onAmend={() => setIsPreviewOpen(true)} />
            </>
          ) : (
            <NoInvoiceActions order={order} onPreview={() => setIsPreviewOpen(true)} />
          )}
        </CardSection>
      </Card>
      {isPreviewOpen && (
        <ServicesInvoicePreview
          order={order}
          draft={draft}
          onChange={setDraft}
          onClose={() => setIsPreviewOpen(false)}
        />
      )}
    </>
  );
}
