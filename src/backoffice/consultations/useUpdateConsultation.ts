import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useRecordSave } from "@/kit/data/useRecordSave";
import {
  ConsultationNowDocument,
  type form_consultation_and_follow_up_fieldsFragment,
  UpdateFollowUpDocument,
  UpdateFormConsultationDocument,
} from "./ConsultationsTable.generated";
import { type ConsultationField, getConsultationChange } from "./getConsultationChange";

export type ConsultationRow = form_consultation_and_follow_up_fieldsFragment;

/** Saves one cell of a consultation or follow-up, and tells whether that worked. */
export function useUpdateConsultation() {
  const runAction = useAsyncAction();
  const options = { now: ConsultationNowDocument, isShownAtOnce: true };
  const saveConsultation = useRecordSave({ update: UpdateFormConsultationDocument, ...options });
  const saveFollowUp = useRecordSave({ update: UpdateFollowUpDocument, ...options });

  return (row: ConsultationRow, columnId: string, value: unknown) => {
    const field = columnId as ConsultationField;
    const wanted = { [field]: value };
    return runAction(() =>
      row.type === "FOLLOW_UP"
        ? saveFollowUp(row, wanted)
        : saveConsultation(row, wanted, {
            variables: () => ({ set: getConsultationChange(field, row[field], value) }),
          }),
    );
  };
}
