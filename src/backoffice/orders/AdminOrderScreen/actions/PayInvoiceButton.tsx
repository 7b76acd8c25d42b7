/*
 * Shows the button for paying the order's invoice and opens the payment menu in a popover. The
 * menu closes as soon as a payment starts, so what must outlast it, the running flag and the
 * action runner, is held here and passed down. The menu reports back through onStart and onEnd.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getInvoicePayment, isSettled } from "@/domain/payment/getInvoicePayment";
import { useIsPaymentInDoubt } from "@/domain/payment/paymentsInDoubt";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { Button } from "@/kit/buttons/Button";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { CardIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import type { SavedCards } from "../../../clients/useSavedCards";
import { type AdminOrder, getOrderInvoice } from "../../AdminOrder";
import { getNextStep } from "../../getNextStep";
import { PayInvoiceMenu } from "./PayInvoiceMenu";

interface PayInvoiceButtonProps {
  order: AdminOrder;
  savedCards: SavedCards;
}

/** Takes what is still to be paid. */
export function PayInvoiceButton({ order, savedCards }: PayInvoiceButtonProps) {
  const { t } = useTranslation("adminOrders");
  const runAction = useAsyncAction();
  // Set from the start of a payment until the menu calls onEnd. The button also shows as loading
  // while the invoice's payment is in doubt, so it can keep doing so after this is false.
  const [isPaying, setIsPaying] = useState(false);
  const invoice = getOrderInvoice(order);
  // The hook is called before the early return below, as React needs the same hooks in each
  // render, so the invoice may still be missing here.
  const isInDoubt = useIsPaymentInDoubt(invoice?.id);
  // What was paid before an amendment may be all of it.
  const isBalanceKnown = order.unsettled_invoices.length === 0;
  // Nothing is offered without an invoice, for a settled one, or while the order has even one
  // unsettled invoice, whatever the balance says.
  if (!invoice || isSettled(invoice) || !isBalanceKnown) return null;

  return (
    <Popover
      width={300}
      placement="bottom-end"
      trigger={
        <Button basic primary={getNextStep(order) === "PAY"} icon={<CardIcon />} loading={isPaying || isInDoubt}>
          {t("payInvoice")}
        </Button>
      }
    >
      {(close) => (
        // What takes payments comes from outside, and may not.
        <ErrorBoundary>
          <PayInvoiceMenu
            order={order}
            payment={getInvoicePayment(invoice)}
            savedCards={savedCards}
            runAction={runAction}
            onStart={() => {
              // The popover goes first, and the loading button takes over as the sign that a
              // payment is running.
              close();
              setIsPaying(true);
            }}
            onEnd={() => setIsPaying(false)}
          />
        </ErrorBoundary>
      )}
    </Popover>
  );
}
