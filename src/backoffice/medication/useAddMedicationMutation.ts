import { useMutation } from "@apollo/client/react";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { isCeased } from "@/domain/medication/getRenewability";
import { useReadNow } from "@/kit/data/useReadNow";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import type { DrugOption } from "./DrugAndEquivalenceSearchSelect";
import {
  AddMedicationDocument,
  FindMedicationOnFileDocument,
  type FindMedicationOnFileQuery,
} from "./DrugAndEquivalenceSearchSelect.generated";

/**
 * Returns the function that adds what somebody chose to a client's medication, once, however many tries that takes. Who would
 * add what the client takes already is asked first.
 */
export function useAddMedicationMutation() {
  const { t } = useTranslation("adminClients");
  const language = useLanguage();
  const readFile = useReadNow(FindMedicationOnFileDocument, (data) => data);
  const [addMedication] = useMutation(AddMedicationDocument);
  // Which was the newest of its kind before a try without an answer. Several may be on their way at once.
  const unanswered = useRef(new Map<string, number>());

  return async (patient_uid: string, chosen: DrugOption) => {
    const { value, isGeneric } = chosen;
    const lookIntoFile = async () => {
      const file = await readFile({ patientUid: patient_uid, drugId: isGeneric ? 0 : value.id });
      return findOnFile(file ?? fail("The file wasn't read"), chosen);
    };
    const add = async () => {
      const product = isGeneric ? { drug_equivalence_id: value.id } : { drug_id: value.id };
      const { data } = await addMedication({
        variables: { medication: { status: "ACTIVE", patient_uid, ...product } },
      });
      return data?.insert_medication_one ?? fail("The medication wasn't added");
    };

    const key = JSON.stringify([patient_uid, isGeneric, value.id]);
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

/** The newest record of the very product, and what the client takes of it, also by another name. */
function findOnFile(
  { medication, drug_by_pk: product }: FindMedicationOnFileQuery,
  { value: { id }, isGeneric }: DrugOption,
) {
  const generic = isGeneric ? id : product?.drug_equivalence_id;
  const same = medication.filter((item) => (isGeneric ? item.drug_equivalence_id : item.drug_id) === id);
  const alike = medication.filter(
    (item) =>
      same.includes(item) || (generic && [item.drug_equivalence_id, item.drug?.drug_equivalence_id].includes(generic)),
  );
  return {
    newest: same.at(-1)?.id ?? 0,
    taken: alike.filter((item) => !isCeased(item)),
  };
}
