import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { AutomaticPaymentsOffer } from "../../../account/payment/AutomaticPaymentsOffer";
import { UpdateConsentToAutomaticPaymentsDocument } from "../../../account/payment/PaymentInformation.generated";

/** Stays until there is an answer. */
export function AutomaticPaymentsOfferStep({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("paymentMethods");
  const patientUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const [updateConsent] = useMutation(UpdateConsentToAutomaticPaymentsDocument);

  const answer = (hasConsent: boolean) =>
    runAction(
      async () => {
        const { data } = await updateConsent({ variables: { patientUid, hasConsent } });
        if (!data?.update_patient_by_pk) throw new Error("The answer was not saved");
        onClose();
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
