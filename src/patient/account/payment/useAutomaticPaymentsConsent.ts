import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { UpdateConsentToAutomaticPaymentsDocument } from "./PaymentInformation.generated";

/** Stores whether orders are paid by themselves. `goOn` follows once that is done. */
export function useAutomaticPaymentsConsent() {
  const { t } = useTranslation("paymentMethods");
  const patientUid = useOwnUid();
  const { runAction, isRunning } = useRunningAction();
  const [updateConsent] = useMutation(UpdateConsentToAutomaticPaymentsDocument);

  const saveConsent = (hasConsent: boolean, goOn: () => unknown) =>
    runAction(
      async () => {
        const { data } = await updateConsent({ variables: { patientUid, hasConsent } });
        if (!data?.update_patient_by_pk) fail("The consent was not saved");
        await goOn();
      },
      { messages: { failed: t("status.automaticPaymentsConsentError") } },
    );

  return { saveConsent, isSaving: isRunning };
}
