import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useReadNow } from "@/kit/data/useReadNow";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import {
  GetPaymentInformationDocument,
  UpdateConsentToAutomaticPaymentsDocument,
} from "./PaymentInformation.generated";

/** Stores whether orders are paid by themselves. `goOn` follows once that is done. */
export function useAutomaticPaymentsConsent(
  /** The patient with the answer so far. Who is only asked in passing has never given one. */
  patient?: { has_consented_to_automatic_payments: boolean | null } | null,
) {
  const { t } = useTranslation("paymentMethods");
  const uid = useOwnUid();
  const [unasked] = useState({ uid, has_consented_to_automatic_payments: null });
  const { runAction, isRunning } = useRunningAction();
  const save = useRecordSave({ update: UpdateConsentToAutomaticPaymentsDocument, now: GetPaymentInformationDocument });
  const readConsent = useReadNow(
    GetPaymentInformationDocument,
    (data) => data.patient_by_pk?.has_consented_to_automatic_payments,
  );

  const saveConsent = (has_consented_to_automatic_payments: boolean, goOn: () => unknown) =>
    runAction(
      async () => {
        // What the page shows already isn't sent again, and may have been said otherwise on another device.
        const isShown = patient?.has_consented_to_automatic_payments === has_consented_to_automatic_payments;
        if (isShown && (await readConsent({ uid })) !== has_consented_to_automatic_payments)
          throw new ChangedMeanwhile();
        await save(patient ?? unasked, { has_consented_to_automatic_payments });
        await goOn();
      },
      { messages: { failed: t("status.automaticPaymentsConsentError") } },
    );

  return { saveConsent, isSaving: isRunning };
}
