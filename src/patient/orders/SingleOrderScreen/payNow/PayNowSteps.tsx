/*
 * Leads through choosing a way to pay, typing a new card and the offer of automatic payments, and
 * starts the payment itself. It holds on to the invoice that is due, so that the dialog keeps its
 * sum while the order is refetched beneath it. Every payment is given the sum the patient has
 * seen, and useInvoicePayment refuses it if another is due by then.
 */
import { useState } from "react";
import { getInvoicePayment, type InvoicePayment, isSettled } from "@/domain/payment/getInvoicePayment";
import { PaymentInDoubtNotice } from "@/domain/payment/PaymentInDoubtNotice";
import type { useWizard } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import type { OrderContextValue } from "../OrderContext";
import { AutomaticPaymentsOfferStep } from "./AutomaticPaymentsOfferStep";
import { PayNowAddCardStep } from "./PayNowAddCardStep";
import { type PayNowOption, PayNowPayStep } from "./PayNowPayStep";
import { useInvoicePayment } from "./useInvoicePayment";

interface PayNowStepsProps extends Pick<OrderContextValue, "order" | "refetch" | "runOrderAction"> {
  wizard: ReturnType<typeof useWizard>;
  /**
   * Has to agree with the wizard's steps, because "success" is among them just when there is an
   * offer.
   */
  hasOffer: boolean;
  onClose: () => void;
}

export function PayNowSteps({ order, refetch, runOrderAction, wizard, hasOffer, onClose }: PayNowStepsProps) {
  const { canPayByPaypal, payByCard, payByPaypal } = useInvoicePayment({ order, refetch });
  // Stays on screen while it is settled, or withdrawn, under it.
  const [invoice] = order.invoices;
  // Needs an order that has an invoice when the dialog opens.
  const [dueInvoice, setDueInvoice] = useState(invoice!);
  // React draws again at once with the new state, and the comparison ends the loop. An unsettled
  // invoice of 3080 replaces one of 4080, but a settled or missing one leaves the last due invoice
  // in place.
  if (invoice && invoice !== dueInvoice && !isSettled(invoice)) setDueInvoice(invoice);
  const payment = getInvoicePayment(dueInvoice);
  // The sum as it stood there when the patient went on to type a new card, which takes a while.
  const [seenPayment, setSeenPayment] = useState(payment);
  const [isPaying, setIsPaying] = useState(false);

  return (
    <>
      <PaymentInDoubtNotice invoiceId={payment.invoiceId} />
      <WizardSteps wizard={wizard}>
        {({ stepKey, flowActions, wizard: { initialize } }) => {
          const finish = () => (hasOffer ? initialize("success") : onClose());
          /** A refusal is told by a toast; the order can then be paid once more. */
          const payWithCard = async (seen: InvoicePayment, token: string) => {
            // Lasts until payByCard has refetched the order as well. The answer comes out through
            // isToDecide: if true, as when 4080 has become 6080, the dialog returns to its first
            // step.
            setIsPaying(true);
            let isToDecide = false;
            await runOrderAction(async () => {
              isToDecide = await payByCard(seen, token);
            });
            setIsPaying(false);
            if (isToDecide) initialize();
            else finish();
          };
          // A saved card is charged the sum on screen at the click. For a new one that sum is set
          // aside first, so a change during typing is noticed instead of being charged unseen.
          const pay = (option: PayNowOption) => {
            if (option.type === "card") return payWithCard(payment, option.token);
            if (option.type === "newCreditCard") {
              setSeenPayment(payment);
              return flowActions.onNext?.();
            }
            // The service's own dialog takes over.
            void runOrderAction(() => payByPaypal(payment));
            // Closes without waiting for the outcome, so the offer does not follow a payment by
            // PayPal.
            onClose();
          };

          if (stepKey === "pay") {
            return (
              <PayNowPayStep
                amount={payment.amount}
                displayPaypalOption={canPayByPaypal}
                isProcessing={isPaying}
                onPay={pay}
                onClose={onClose}
              />
            );
          }
          if (stepKey === "addNewCard") {
            return (
              <PayNowAddCardStep
                updateOrderPaymentToken={(token) => payWithCard(seenPayment, token)}
                onCancel={flowActions.onPrevious}
              />
            );
          }
          return <AutomaticPaymentsOfferStep onClose={onClose} />;
        }}
      </WizardSteps>
    </>
  );
}
