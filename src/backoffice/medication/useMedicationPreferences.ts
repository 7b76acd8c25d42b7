import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import {
  MedicationPreferencesNowDocument,
  type medication_preferencesFragment,
  UpdateMedicationPreferencesDocument,
} from "./MedicationPreferences.generated";

type Preferences = Partial<Omit<medication_preferencesFragment, "id">>;

/**
 * Returns the function that saves how a client wants a medication, for the medication and for those of its orders that aren't on
 * their way, and answers whether it could. An order's `line` may show another choice than the medication.
 */
export function useMedicationPreferences() {
  const runAction = useAsyncAction();
  const save = useRecordSave({
    update: UpdateMedicationPreferencesDocument,
    now: MedicationPreferencesNowDocument,
    read: ({ medication_by_pk: now }) => (now?.deleted_at ? null : now),
    incomparable: ["schedule"],
    isShownAtOnce: true,
  });

  return (medication: { id: number } & Preferences, wanted: Preferences, line?: Preferences) =>
    runAction(() =>
      save(medication, wanted, {
        untouched: line,
        alongside: line && [line],
        variables: ({ set }) => ({ lineSet: set }),
      }),
    );
}
