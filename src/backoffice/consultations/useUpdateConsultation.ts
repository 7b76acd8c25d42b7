/*
 * Saves a changed cell through one of three saves, chosen by the type of the row and the field.
 * Only a decision on a prescription is guarded against a withdrawal by the patient, both when the
 * consultation is read and in the update itself. useReadUnlessWithdrawn also serves the saving of
 * a patient's care.
 */
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import {
  ConsultationNowDocument,
  type ConsultationNowQuery,
  type form_consultation_and_follow_up_fieldsFragment,
  UpdateFollowUpDocument,
  UpdateFormConsultationDocument,
} from "./ConsultationsTable.generated";
import { type ConsultationField, getConsultationChange } from "./getConsultationChange";

export type ConsultationRow = form_consultation_and_follow_up_fieldsFragment;

/** Saves one cell of a consultation or follow-up, and tells whether that worked. */
export function useUpdateConsultation() {
  const runAction = useAsyncAction();
  const readUnlessWithdrawn = useReadUnlessWithdrawn();
  const options = { now: ConsultationNowDocument, isShownAtOnce: true };
  const saveConsultation = useRecordSave({ update: UpdateFormConsultationDocument, ...options });
  const saveDecision = useRecordSave({
    update: UpdateFormConsultationDocument,
    ...options,
    read: readUnlessWithdrawn,
  });
  const saveFollowUp = useRecordSave({ update: UpdateFollowUpDocument, ...options });

  const save = (row: ConsultationRow, field: ConsultationField, value: unknown) => {
    const wanted = { [field]: value };
    // Can hold more than wanted: the time that tells the patient of news. From READY_FOR_ANALYSIS
    // to AWAITING_INFORMATION it holds the status alone.
    const set = getConsultationChange(field, row[field], value);
    // A follow-up is saved with the changed field only, without set.
    if (row.type === "FOLLOW_UP") return saveFollowUp(row, wanted);
    if (field !== "prescription_status") return saveConsultation(row, wanted, { variables: () => ({ set }) });
    // The patient may withdraw between the reading and the writing, so the update also requires
    // that cancelled_at is still null.
    return saveDecision(row, wanted, {
      variables: ({ unchanged }) => ({ set, unchanged: [...unchanged, { cancelled_at: { _is_null: true } }] }),
    });
  };

  return (row: ConsultationRow, columnId: string, value: unknown) =>
    runAction(() => save(row, columnId as ConsultationField, value));
}

/** Returns what reads a consultation on which somebody decides, and says so where its patient has withdrawn it meanwhile. */
export function useReadUnlessWithdrawn() {
  const { t } = useTranslation("adminConsultations");
  return ({ form_consultation_by_pk: now }: ConsultationNowQuery) => {
    // Throwing stops the save that asked. A consultation that wasn't found passes through as it
    // came.
    if (now?.cancelled_at) throw new ChangedMeanwhile(undefined, undefined, t("withdrawnByPatient"));
    return now;
  };
}
