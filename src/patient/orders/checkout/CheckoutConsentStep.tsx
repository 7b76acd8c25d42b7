import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import type { MultiStepModalStepProps } from "@/kit/modals/MultiStepModal";
import { AutomaticPaymentsOffer } from "../../account/payment/AutomaticPaymentsOffer";
import { loadPaymentCards } from "../../account/payment/loadPaymentCards";
import { UpdateConsentToAutomaticPaymentsDocument } from "../../account/payment/PaymentInformation.generated";
import { useLeaveForOrders } from "./useLeaveForOrders";

/** Asks whoever has never said so whether coming orders are paid by themselves, and whoever agrees for a card. */
export function CheckoutConsentStep({ flowActions }: Partial<MultiStepModalStepProps>) {
  const { t } = useTranslation("paymentMethods");
  const patientUid = useOwnUid();
  const client = useApolloClient();
  const leaveForOrders = useLeaveForOrders(flowActions);
  const { runAction, isRunning } = useRunningAction();

  const answer = (hasConsent: boolean) =>
    runAction(
      async () => {
        const { data } = await client.mutate({
          mutation: UpdateConsentToAutomaticPaymentsDocument,
          variables: { patientUid, hasConsent },
        });
        if (!data?.update_patient_by_pk) throw new Error("The answer was not saved");
        const cards = hasConsent ? await loadPaymentCards(client, patientUid) : [];
        const hasDefaultCard = cards.some(({ defaultCardIndicator }) => defaultCardIndicator);
        if (hasConsent && !hasDefaultCard) flowActions?.onNext?.();
        else leaveForOrders();
      },
      { messages: { error: <UnexpectedErrorMessage error={t("status.automaticPaymentsConsentError")} /> } },
    );

  return (
    <AutomaticPaymentsOffer
      isProcessing={isRunning}
      onActivateAutomaticPayment={() => answer(true)}
      onDoNotActivateAutomaticPayment={() => answer(false)}
    />
  );
}
