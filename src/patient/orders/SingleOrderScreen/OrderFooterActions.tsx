/*
 * Chooses what the footer offers from the order's state and puts it into the slot named by
 * orderFooterSlotId. An order in validation gets no footer, an open one gets the button to
 * confirm, and a cancelled one shows its totals if its invoice was paid. The remaining states
 * share the invoice totals, the button to pay and the link to the parcel. The payment modal is
 * held by the outer component, because the inner one is unmounted when the state changes.
 */
import { useTranslation } from "react-i18next";
import { isSettled } from "@/domain/payment/getInvoicePayment";
import { PaymentInDoubtNotice } from "@/domain/payment/PaymentInDoubtNotice";
import { useIsPaymentInDoubt } from "@/domain/payment/paymentsInDoubt";
import { Button } from "@/kit/buttons/Button";
import { lazyModal } from "@/kit/layout/lazyModal";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { useModal } from "@/kit/modals/useModal";
import { FooterPortal } from "@/kit/page/FooterPortal";
import { ConfirmOrderButton } from "./ConfirmOrderButton";
import { useOrderContext } from "./OrderContext";
import styles from "./OrderFooterActions.module.css";
import { OrderInvoiceTotals } from "./OrderInvoiceTotals";

const PayNowModal = lazyModal(async () => (await import("./payNow/PayNowModal")).PayNowModal);

/**
 * The page must render an element for this slot, and sharing the constant keeps both sides on the
 * same id.
 */
export const orderFooterSlotId = "order-footer-portal";

/** What the patient does next: confirm, pay, or follow the parcel. */
export function OrderFooterActions() {
  const { order, orderState, runOrderAction, refetch } = useOrderContext();
  // Here, where it stays while a payment changes the order's state under it.
  const [pay] = useModal(PayNowModal, { order, runOrderAction, refetch });

  switch (orderState.status) {
    case "validation":
      return null;
    case "cancelled":
      // Without a paid invoice, a cancelled order leaves nothing to settle or to give back, so no
      // footer appears.
      return order.invoices[0]?.paid ? (
        <FooterPortal slotId={orderFooterSlotId}>
          <OrderInvoiceTotals invoice={order.invoices[0]} isCancelled />
        </FooterPortal>
      ) : null;
    case "confirmation":
      return (
        <FooterPortal slotId={orderFooterSlotId}>
          <ConfirmOrderButton />
        </FooterPortal>
      );
    // Takes in every state not named above, so a newly added state lands here unless it gets its
    // own case.
    default:
      return (
        <FooterPortal slotId={orderFooterSlotId}>
          <InvoicedOrderActions onPay={pay} />
        </FooterPortal>
      );
  }
}

function InvoicedOrderActions({ onPay }: { onPay: () => void }) {
  const { t } = useTranslation("orders");
  const { order, orderState, actionPermissions, isProcessing } = useOrderContext();
  const [invoice] = order.invoices;
  // Called before any condition, as hooks must be, and therefore also with undefined when there is
  // no invoice.
  const isInDoubt = useIsPaymentInDoubt(invoice?.id);
  // Is false outside "delivery" and undefined without a shipment or link; either way no tracking
  // button is shown. Only the first shipment is followed.
  const trackingUrl = orderState.status === "delivery" && order.shipments[0]?.tracking_url;

  // The pay button also stays while something is processing, so it doesn't vanish when the right
  // to pay ends during a payment. A payment in doubt keeps it loading, which holds back a second
  // attempt. Tracking is the primary button only when the order can't be paid.
  return (
    <div className={styles.actions}>
      {invoice && <OrderInvoiceTotals invoice={invoice} />}
      {invoice && !isSettled(invoice) && <PaymentInDoubtNotice invoiceId={invoice.id} />}
      {(actionPermissions.canPayOrder || isProcessing) && (
        <Button primary fluid loading={isProcessing || isInDoubt} onClick={onPay}>
          {t("payment.payNow")}
        </Button>
      )}
      {trackingUrl && (
        <Button as={ExternalLink} href={trackingUrl} primary={!actionPermissions.canPayOrder} fluid>
          {t("shipment.track")}
        </Button>
      )}
    </div>
  );
}
