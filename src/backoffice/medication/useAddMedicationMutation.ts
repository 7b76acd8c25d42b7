import { useApolloClient, useMutation } from "@apollo/client/react";
import { useRef } from "react";
import { fail } from "@/core/utilities/fail";
import { sendOrFind } from "@/kit/actions/sendOrFind";
import { config_medication_status_enum } from "@/schema/generated/enumerations";
import type { DrugOption } from "./DrugAndEquivalenceSearchSelect";
import { AddMedicationDocument, FindNewestMedicationDocument } from "./DrugAndEquivalenceSearchSelect.generated";

/** Returns the function that adds what somebody chose to a client's medication, once, however many tries that takes. */
export function useAddMedicationMutation() {
  const client = useApolloClient();
  const [addMedication] = useMutation(AddMedicationDocument);
  // Which was the newest of its kind before a try without an answer. Several may be on their way at once.
  const unanswered = useRef(new Map<string, number>());

  return async (patient_uid: string, { value: { id }, isGeneric }: DrugOption) => {
    const findNewest = async () => {
      const where = {
        patient_uid: { _eq: patient_uid },
        [isGeneric ? "drug_equivalence_id" : "drug_id"]: { _eq: id },
        deleted_at: { _is_null: true },
      };
      const query = { query: FindNewestMedicationDocument, variables: { where }, fetchPolicy: "network-only" } as const;
      return (await client.query(query)).data?.medication[0]?.id ?? 0;
    };
    const add = async () => {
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
      return data?.insert_medication_one ?? fail("The medication wasn't added");
    };

    const key = JSON.stringify([patient_uid, isGeneric, id]);
    const newest = await findNewest();
    const before = unanswered.current.get(key) ?? newest;
    unanswered.current.set(key, before);
    if (newest <= before) await sendOrFind(add, async () => (await findNewest()) > before);
    unanswered.current.delete(key);
  };
}
