import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import { useRefetch } from "@/kit/data/useRefetch";
import type { BackOfficeQuery } from "@/schema/generated/queryNames";
import { DeleteMedicationDocument } from "./MedicationPreferences.generated";

/** Returns the function that removes a medication, and settles when lists of the client's medication are without it. */
export function useDeleteMedicationMutation() {
  const [deleteMedication] = useMutation(DeleteMedicationDocument);
  const refetch = useRefetch<BackOfficeQuery>();

  return async (id: number) => {
    const { data } = await deleteMedication({ variables: { id } });
    if (!data?.update_medication_by_pk) fail("The medication wasn't removed");
    await refetch("ClientMedication");
  };
}
