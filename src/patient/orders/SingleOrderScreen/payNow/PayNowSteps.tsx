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
  const [isPaying, setIsPaying] = useState(false);

  return (
    <WizardSteps wizard={wizard}>
      {({ stepKey, flowActions, wizard: { initialize } }) => {
        const finish = () => (hasOffer ? initialize("success") : onClose());
        /** A refusal is told by a toast; the order can then be paid once more. */
        const payWithCard = async (token: string) => {
          setIsPaying(true);
          await runOrderAction(() => payByCard(token));
          setIsPaying(false);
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
              amount={order.invoices[0]?.balance ?? 0}
              displayPaypalOption={canPayByPaypal}
              isProcessing={isPaying}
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
