import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import type { IntakeTime } from "@/domain/medication/IntakeTime";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import type { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import type { order_bool_exp } from "@/schema/generated/inputTypes";
import {
  SetMedicationPackagingDocument,
  SetMedicationRequestedQuantityDocument,
  SetMedicationScheduleDocument,
  SetMedicationSpecificationsDocument,
} from "./MedicationPreferences.generated";

/** For the usual case: what is on its way already stays as it was packed. */
export const ordersWithoutShipmentFilter: order_bool_exp = { _not: { shipments: {} } };

/** Saves how a client wants a medication, for the medication and for those of its orders that the filter lets through. */
export function useMedicationPreferences(id: number, order_filter: order_bool_exp) {
  const runAction = useAsyncAction();
  const [setRequestedQuantity] = useMutation(SetMedicationRequestedQuantityDocument);
  const [setPackaging] = useMutation(SetMedicationPackagingDocument);
  const [setSchedule] = useMutation(SetMedicationScheduleDocument);
  const [setSpecifications] = useMutation(SetMedicationSpecificationsDocument);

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

  // Each answers whether it was saved.
  return {
    saveRequestedQuantity: (requested_quantity: string | null) =>
      save(() =>
        setRequestedQuantity({
          variables: { id, requested_quantity, order_filter },
          optimisticResponse: expect({ requested_quantity }),
        }),
      ),

    savePackaging: (packaging: config_medication_packaging_enum | null) =>
      save(() =>
        setPackaging({ variables: { id, packaging, order_filter }, optimisticResponse: expect({ packaging }) }),
      ),

    saveSchedule: (schedule: IntakeTime[]) =>
      save(() => setSchedule({ variables: { id, schedule, order_filter }, optimisticResponse: expect({ schedule }) })),

    /** For staff; orders don't carry them. */
    saveSpecifications: (specifications: string) =>
      save(() => setSpecifications({ variables: { id, specifications } })),
  };
}
