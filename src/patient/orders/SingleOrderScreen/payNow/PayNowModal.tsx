import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard } from "@/kit/modals/useWizard";
import type { OrderContextValue } from "../OrderContext";
import { PayNowSteps } from "./PayNowSteps";

interface PayNowModalProps extends Pick<OrderContextValue, "order" | "refetch" | "runOrderAction"> {
  onClose: () => void;
}

/** Pays an order's invoice, and then asks whoever has never said so whether the next ones are to be paid by themselves. */
export function PayNowModal({ order, onClose, ...props }: PayNowModalProps) {
  const { t } = useTranslation("paymentMethods");
  // As it was at the beginning: the answer itself must not take the question away.
  const [hasOffer] = useState(order.patient.has_consented_to_automatic_payments == null);
  const wizard = useWizard(["pay", "addNewCard", ...(hasOffer ? ["success"] : [])], { onClose });
  const isOffer = wizard.currentKey === "success";

  return (
    <ProcessModalLayout
      id={`pay-now-order-${order.id}`}
      title={t("titles.payment")}
      onClose={onClose}
      unclosable={isOffer}
    >
      {/* The payment service's scripts come now, and may not. */}
      <ErrorBoundary>
        <PayNowSteps order={order} wizard={wizard} hasOffer={hasOffer} onClose={onClose} {...props} />
      </ErrorBoundary>
    </ProcessModalLayout>
  );
}
