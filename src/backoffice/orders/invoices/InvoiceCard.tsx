/*
 * Shows an order's invoice with the actions open to it, or other actions while it has none, and
 * owns the state of the two windows those actions open. The invoice is derived from the order on
 * each render, while the draft, the preview's open flag and the manual form's state are kept in
 * the card. The child actions only call back into the card, which then mounts the window beside
 * it.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { isSettled } from "@/domain/payment/getInvoicePayment";
import { PaymentInDoubtNotice } from "@/domain/payment/PaymentInDoubtNotice";
import { Button } from "@/kit/buttons/Button";
import { Card, CardSection } from "@/kit/layout/Card";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import { type AdminOrder, getKeptPayment, getOrderInvoice } from "../AdminOrder";
import { getNextStep } from "../getNextStep";
import { isOrderClosed, isOrderRenewed } from "../lifecycle/orderPredicates";
import { FillsBilledElsewhereNotice } from "./FillsBilledElsewhereNotice";
import { InvoiceActions } from "./InvoiceActions";
import { InvoiceSummary } from "./InvoiceSummary";
import { isSameInvoice } from "./isSameInvoice";
import { NoInvoiceActions } from "./NoInvoiceActions";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import type { InvoiceDraft } from "./useServicesInvoice";

/**
 * Both windows are made at module level: made during a render, they would be a new component type
 * each time, and React would remount them and lose their state.
 */
const ManualInvoiceForm = lazyDialog(async () => (await import("./ManualInvoiceForm")).ManualInvoiceForm);
const ServicesInvoicePreview = lazyDialog(
  async () => (await import("./ServicesInvoicePreview")).ServicesInvoicePreview,
);

/** What the order costs, and what was paid. */
export function InvoiceCard({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const invoice = getOrderInvoice(order);
  // Kept here, since all below changes with the first write of a new invoice, a colleague's included, and the windows have
  // more to write then.
  const [isPreviewOpen, setIsPreviewOpen] = useState(false);
  // Closing the preview leaves the draft as it is, so opening it again can go on from there.
  const [draft, setDraft] = useState<InvoiceDraft>({});
  // Three states in one: undefined is closed, an empty object opens the form for a new invoice,
  // and one with an invoice opens it to edit that invoice. The object is spread into the form's
  // props.
  const [manualForm, setManualForm] = useState<{ invoice?: admin_invoice_fieldsFragment }>();
  const { confirmation, details } = order;
  const isWaiting = !isOrderRenewed(details);

  // A draft goes on as long as it would take the place of the same invoice.
  const openPreview = () => {
    // Spreading false adds nothing, so a draft for another invoice is dropped whole. The former
    // invoice is set after the spread, so that the current record replaces the one the draft held.
    setDraft((last) => ({ ...(isSameInvoice(invoice, last.former) && last), former: invoice }));
    setIsPreviewOpen(true);
  };

  // With a confirmation and an order not closed, waiting alone shows the notice; once renewed,
  // only an outdated invoice does. The amount to give back is passed only if the next step is a
  // refund, and otherwise falls to the summary's default of 0.
  return (
    <>
      <Card
        title={t("invoice.title")}
        buttons={
          invoice?.type === "MANUAL" && (
            <Button compact basic onClick={() => setManualForm({ invoice })}>
              {t("invoice.edit")}
            </Button>
          )
        }
      >
        <CardSection>
          {confirmation && !isOrderClosed(details) && (isWaiting || invoice?.outdated) && (
            <FillsBilledElsewhereNotice
              orderId={order.id}
              confirmedAt={confirmation.confirmed_at}
              isWaiting={isWaiting}
            />
          )}
          {invoice ? (
            <>
              <InvoiceSummary
                invoice={invoice}
                toGiveBack={getNextStep(order) === "REFUND" ? getKeptPayment(order) : undefined}
              />
              {!isSettled(invoice) && <PaymentInDoubtNotice invoiceId={invoice.id} />}
              <InvoiceActions order={order} invoice={invoice} onAmend={openPreview} />
            </>
          ) : (
            <NoInvoiceActions order={order} onPreview={openPreview} onAdd={() => setManualForm({})} />
          )}
        </CardSection>
      </Card>
      {manualForm && <ManualInvoiceForm order={order} {...manualForm} onClose={() => setManualForm(undefined)} />}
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
