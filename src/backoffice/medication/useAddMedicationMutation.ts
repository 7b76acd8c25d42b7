import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import { config_medication_status_enum } from "@/schema/generated/enumerations";
import type { DrugOption } from "./DrugAndEquivalenceSearchSelect";
import { AddMedicationDocument } from "./DrugAndEquivalenceSearchSelect.generated";

/** Returns the function that adds what somebody chose to a client's medication. */
export function useAddMedicationMutation() {
  const [addMedication] = useMutation(AddMedicationDocument);

  return async (patient_uid: string, { value: { id }, isGeneric }: DrugOption) => {
    const { data } = await addMedication({
      variables: {
        medication: {
          status: config_medication_status_enum.Active,
          patient_uid,
          drug_id: isGeneric ? null : id,
          drug_equivalence_id: isGeneric ? id : null,
        },
      },
    });
    if (!data?.insert_medication_one) fail("The medication wasn't added");
  };
}
