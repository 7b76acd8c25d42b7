/*
 * Gives the table one function that saves a changed cell, and chooses by column id between three
 * ways: fields of the consultation, the list of pathologies, and the remaining fields of the care.
 * Each runs through runAction with refetch to follow. The new value shows before the back end has
 * answered. No branch writes notification_last_updated_at, unlike the saving in
 * useUpdateConsultation.
 */
import type { ApolloCache } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { findListChange } from "@/kit/saving/findListChange";
import { saveInTurn } from "@/kit/saving/saveInTurn";
import { showAtOnce } from "@/kit/saving/showAtOnce";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import type { config_pathology_enum } from "@/schema/generated/enumerations";
import { ConsultationNowDocument, UpdateFormConsultationDocument } from "../ConsultationsTable.generated";
import { useReadUnlessWithdrawn } from "../useUpdateConsultation";
import {
  InsertPatientCarePathologyDocument,
  PatientCareNowDocument,
  UpdatePatientCareDocument,
} from "./PatientsCarePage.generated";
import type { PatientsCareRow } from "./PatientsCareRow";

type Care = NonNullable<PatientsCareRow["patient_care"]>;

/** Saves one cell of a renewal's care, and tells whether that worked. The patient hears of none of it. */
export function useUpdatePatientsCare(refetch: () => Promise<unknown>) {
  const runAction = useAsyncAction();
  const saveConsultation = useRecordSave({
    update: UpdateFormConsultationDocument,
    now: ConsultationNowDocument,
    isShownAtOnce: true,
  });
  const saveCare = useRecordSave({
    update: UpdatePatientCareDocument,
    now: PatientCareNowDocument,
    isShownAtOnce: true,
  });
  const savePathologies = useSavePathologies();
  const client = useApolloClient();
  const readUnlessWithdrawn = useReadUnlessWithdrawn();

  // Runs when the variables for saving a care are put together. A withdrawal is recorded on the
  // consultation, not on the care being updated, so it has to be read separately, and from the
  // network, since the cache may predate it. If there is one, readUnlessWithdrawn throws; if not,
  // the empty object adds no variables.
  const checkRequest = async (id: string) => {
    const question = { query: ConsultationNowDocument, variables: { id } };
    const { data } = await client.query({ ...question, fetchPolicy: "network-only" });
    readUnlessWithdrawn(data!);
    return {};
  };

  // The order matters: calls and notes need no care, so they come before the line that gives up
  // without one. Any column not named here is taken for a field of patient_care.
  const save = async (row: PatientsCareRow, columnId: string, value: unknown) => {
    if (columnId === "contact_status" || columnId === "note") await saveConsultation(row, { [columnId]: value });
    else if (!row.patient_care) return;
    else if (columnId === "pathologies") await savePathologies(row.patient_care, value as config_pathology_enum[]);
    else await saveCare(row.patient_care, { [columnId]: value }, { variables: () => checkRequest(row.id) });
  };

  // Asking for the list again matters because a change can take the row out of it, as DROP does
  // under "ongoing".
  return (row: PatientsCareRow, columnId: string, value: unknown) =>
    runAction(() => save(row, columnId, value), { finally: refetch });
}

/** Of the list goes only what was added and taken away. */
function useSavePathologies() {
  const client = useApolloClient();

  return (care: Care, chosen: config_pathology_enum[]) => {
    const { form_consultation_id: id, patient_care_pathologies } = care;
    const before = patient_care_pathologies.map(({ pathology }) => pathology);
    // From ["CHRONIC_PAIN"] to ["CHRONIC_PAIN", "ATTENTION_DEFICIT_DISORDER"], added holds the
    // second alone and removed is empty. A pathology that a colleague has added meanwhile is in
    // neither, so it is left as it is.
    const { added, removed } = findListChange(before, chosen);
    const patientCarePathologies = added.map((pathology) => ({ pathology, patient_care_id: id }));
    // Serves twice, for the display at once and for the cache after the answer, so applying it
    // again must not change the result.
    const show = (cache: ApolloCache) =>
      cache.modify({
        id: cache.identify({ __typename: "patient_care", form_consultation_id: id }),
        fields: {
          // Added items are filtered out too before being appended: with B added, [A] becomes [A,
          // B], and a second run gives [A, B] again, not [A, B, B]. This reads pathology off the
          // cached items, so they must be stored inside the care and not as references.
          patient_care_pathologies: (list: unknown) => [
            ...(list as Care["patient_care_pathologies"]).filter(
              ({ pathology }) => ![...added, ...removed].includes(pathology),
            ),
            ...patientCarePathologies.map((item) => ({ __typename: "patient_care_pathology", ...item })),
          ],
        },
      });
    // Shown before the save gets its turn, and taken back at the end whether or not it worked.
    // After a success, the mutation's own update has already put the change into the cache.
    const hide = showAtOnce(client.cache, show);
    // The id in the key makes saves for one patient take turns without holding up those for
    // others.
    return saveInTurn(`patient_care_pathology ${id}`, care, async () => {
      const variables = { patientCareId: id, removedPathologies: removed, patientCarePathologies };
      // Declares that a repeated request does no harm, which matters when only the answer was
      // lost.
      const context = { isHarmlessTwice: true };
      await client.mutate({ mutation: InsertPatientCarePathologyDocument, variables, context, update: show });
      return care;
    }).finally(hide);
  };
}
