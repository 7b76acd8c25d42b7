import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import type { IntakeTime } from "@/domain/medication/IntakeTime";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { type SaveOptions, saveChange } from "@/kit/data/saveChange";
import { useReadNow } from "@/kit/data/useReadNow";
import type { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import type { order_bool_exp } from "@/schema/generated/inputTypes";
import {
  MedicationWordsNowDocument,
  type MedicationWordsNowQuery,
  SetMedicationPackagingDocument,
  SetMedicationRequestedQuantityDocument,
  SetMedicationScheduleDocument,
  SetMedicationSpecificationsDocument,
} from "./MedicationPreferences.generated";

type MedicationWords = Partial<NonNullable<MedicationWordsNowQuery["medication_by_pk"]>>;

/** For the usual case: what is on its way already stays as it was packed. */
export const ordersWithoutShipmentFilter: order_bool_exp = { _not: { shipments: {} } };

/** Saves how a client wants a medication, for the medication and for those of its orders that the filter lets through. */
export function useMedicationPreferences(id: number, order_filter: order_bool_exp) {
  const runAction = useAsyncAction();
  const [setRequestedQuantity] = useMutation(SetMedicationRequestedQuantityDocument);
  const [setPackaging] = useMutation(SetMedicationPackagingDocument);
  const [setSchedule] = useMutation(SetMedicationScheduleDocument);
  const [setSpecifications] = useMutation(SetMedicationSpecificationsDocument);
  const readWords = useReadNow(MedicationWordsNowDocument, (data) => data.medication_by_pk);

  /** Shows at once; the lines of orders follow with the answer. */
  const expect = <Change extends object>(change: Change) => ({
    update_medication_by_pk: { __typename: "medication", id, ...change },
    update_order_line_item: { __typename: "order_line_item_mutation_response", returning: [] },
  });

  const save = (change: () => Promise<{ data?: { update_medication_by_pk: object | null } | null }>) =>
    runAction(async () => {
      const { data } = await change();
      if (!data?.update_medication_by_pk) fail("The medication wasn't changed");
    });

  /** Words take time to write: somebody else may have been faster. */
  const saveWords = (words: Omit<SaveOptions<MedicationWords, MedicationWords>, "readAgain">) =>
    runAction(() => saveChange({ ...words, readAgain: () => readWords({ id }) }));

  // Each answers whether it was saved.
  return {
    /** `begun` is the medication's own, `shown` perhaps that of an order's line. */
    saveRequestedQuantity: (requested_quantity: string | null, begun: string | null, shown = begun) =>
      saveWords({
        begun: { requested_quantity: begun },
        wanted: { requested_quantity },
        untouched: { requested_quantity: shown },
        send: async ({ unchanged }) => {
          const { data } = await setRequestedQuantity({
            variables: { id, unchanged, requested_quantity, order_filter },
            optimisticResponse: {
              update_medication: { returning: [{ __typename: "medication", id, requested_quantity }] },
              update_order_line_item: { returning: [] },
            },
          });
          return data?.update_medication?.returning[0];
        },
      }),

    savePackaging: (packaging: config_medication_packaging_enum | null) =>
      save(() =>
        setPackaging({ variables: { id, packaging, order_filter }, optimisticResponse: expect({ packaging }) }),
      ),

    saveSchedule: (schedule: IntakeTime[]) =>
      save(() => setSchedule({ variables: { id, schedule, order_filter }, optimisticResponse: expect({ schedule }) })),

    /** For staff; orders don't carry them. */
    saveSpecifications: (specifications: string, begun: string | null) =>
      saveWords({
        begun: { specifications: begun },
        wanted: { specifications },
        send: async ({ unchanged }) => {
          const { data } = await setSpecifications({ variables: { id, unchanged, specifications } });
          return data?.update_medication?.returning[0];
        },
      }),
  };
}
