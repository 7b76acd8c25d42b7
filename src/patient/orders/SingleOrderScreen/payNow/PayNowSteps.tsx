import { useState } from "react";
import type { useWizard } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import type { OrderContextValue } from "../OrderContext";
import { AutomaticPaymentsOfferStep } from "./AutomaticPaymentsOfferStep";
import { PayNowAddCardStep } from "./PayNowAddCardStep";
import { type PayNowOption, PayNowPayStep } from "./PayNowPayStep";
import { useInvoicePayment } from "./useInvoicePayment";

interface PayNowStepsProps extends Pick<OrderContextValue, "order" | "refetch" | "runOrderAction"> {
  wizard: ReturnType<typeof useWizard>;
  hasOffer: boolean;
  onClose: () => void;
}

export function PayNowSteps({ order, refetch, runOrderAction, wizard, hasOffer, onClose }: PayNowStepsProps) {
  const { canPayByPaypal, payByCard, payByPaypal } = useInvoicePayment({ order, refetch });
  const balance = order.invoices[0]?.balance ?? 0;
  /** Stays on screen while the invoice is settled under it. */
  const [paidAmount, setPaidAmount] = useState<number>();

  return (
    <WizardSteps wizard={wizard}>
      {({ stepKey, flowActions, wizard: { initialize } }) => {
        const finish = () => (hasOffer ? initialize("success") : onClose());
        /** A refusal is told by a toast; the order can then be paid once more. */
        const payWithCard = async (token: string) => {
          setPaidAmount(balance);
          await runOrderAction(() => payByCard(token));
          finish();
        };
        const pay = (option: PayNowOption) => {
          if (option.type === "card") return payWithCard(option.token);
          if (option.type === "newCreditCard") return flowActions.onNext?.();
          // The service's own dialog takes over.
          runOrderAction(payByPaypal);
          onClose();
        };

        if (stepKey === "pay") {
          return (
            <PayNowPayStep
              amount={paidAmount ?? balance}
              displayPaypalOption={canPayByPaypal}
              isProcessing={paidAmount !== undefined}
              onPay={pay}
              onClose={onClose}
            />
          );
        }
        if (stepKey === "addNewCard") {
          return <PayNowAddCardStep updateOrderPaymentToken={payWithCard} onCancel={flowActions.onPrevious} />;
        }
        return <AutomaticPaymentsOfferStep onClose={onClose} />;
      }}
    </WizardSteps>
  );
}
