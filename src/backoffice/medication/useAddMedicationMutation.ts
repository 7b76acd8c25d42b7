import { useApolloClient, useMutation } from "@apollo/client/react";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { isCeased } from "@/domain/medication/getRenewability";
import { sendOrFind } from "@/kit/actions/sendOrFind";
import { config_medication_status_enum } from "@/schema/generated/enumerations";
import type { DrugOption } from "./DrugAndEquivalenceSearchSelect";
import { AddMedicationDocument, FindMedicationOnFileDocument } from "./DrugAndEquivalenceSearchSelect.generated";

/**
 * Returns the function that adds what somebody chose to a client's medication, once, however many tries that takes. Who would
 * add what the client takes already is asked first.
 */
export function useAddMedicationMutation() {
  const { t } = useTranslation("adminClients");
  const language = useLanguage();
  const client = useApolloClient();
  const [addMedication] = useMutation(AddMedicationDocument);
  // Which was the newest of its kind before a try without an answer. Several may be on their way at once.
  const unanswered = useRef(new Map<string, number>());

  return async (patient_uid: string, { value: { id }, isGeneric }: DrugOption) => {
    const lookIntoFile = async () => {
      const { data } = await client.query({
        query: FindMedicationOnFileDocument,
        variables: { patientUid: patient_uid, drugId: isGeneric ? 0 : id },
        fetchPolicy: "network-only",
      });
      const { medication, drug_by_pk: product } = data ?? fail("The file wasn't read");
      const generic = isGeneric ? id : product?.drug_equivalence_id;
      const same = medication.filter((item) => (isGeneric ? item.drug_equivalence_id : item.drug_id) === id);
      const alike = medication.filter(
        (item) =>
          same.includes(item) ||
          (generic && [item.drug_equivalence_id, item.drug?.drug_equivalence_id].includes(generic)),
      );
      return {
        newest: same.at(-1)?.id ?? 0,
        taken: alike.filter(({ prescriptions }) => !isCeased({ prescriptions, latest_prescription: prescriptions })),
      };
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
    const { newest, taken } = await lookIntoFile();
    const before = unanswered.current.get(key) ?? newest;
    if (newest <= before) {
      const names = taken.map((medication) => getMedicationDisplay(medication).getNameWithStrength(language));
      if (names.length > 0 && !window.confirm(t("medication.isOnFile", { medication: names.join(", ") }))) return;
      unanswered.current.set(key, before);
      await sendOrFind(add, async () => (await lookIntoFile()).newest > before);
    }
    unanswered.current.delete(key);
  };
}
