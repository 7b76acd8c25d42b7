import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useRecordSave } from "@/kit/data/useRecordSave";
import type { order_bool_exp } from "@/schema/generated/inputTypes";
import {
  MedicationPreferencesNowDocument,
  type medication_preferencesFragment,
  UpdateMedicationPreferencesDocument,
} from "./MedicationPreferences.generated";

/** For the usual case: what is on its way already stays as it was packed. */
export const ordersWithoutShipmentFilter: order_bool_exp = { _not: { shipments: {} } };

type Preferences = Partial<Omit<medication_preferencesFragment, "id">>;

/**
 * Returns the function that saves how a client wants a medication, for the medication and for those of its orders that the
 * filter lets through, and answers whether it could. An order's `line` may show another choice than the medication.
 */
export function useMedicationPreferences(order_filter: order_bool_exp) {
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
        variables: ({ set }) => ({ order_filter, lineSet: set }),
      }),
    );
}
