import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import type { config_pathology_enum } from "@/schema/generated/enumerations";
import { UpdateFormConsultationDocument } from "../ConsultationsTable.generated";
import { InsertPatientCarePathologyDocument, UpdatePatientCareDocument } from "./PatientsCarePage.generated";
import type { PatientsCareRow } from "./PatientsCareRow";

type Care = NonNullable<PatientsCareRow["patient_care"]>;

/** Saves one cell of a renewal's care, and tells whether that worked. The patient hears of none of it. */
export function useUpdatePatientsCare(refetch: () => Promise<unknown>) {
  const runAction = useAsyncAction();
  const [updateFormConsultation] = useMutation(UpdateFormConsultationDocument);
  const [updatePatientCare] = useMutation(UpdatePatientCareDocument);
  const [changePathologies] = useMutation(InsertPatientCarePathologyDocument);

  const saveConsultation = async (row: PatientsCareRow, change: object) => {
    const { id, note, contact_status, prescription_status } = row;
    const before = { __typename: "form_consultation" as const, id, note, contact_status, prescription_status };
    const { data } = await updateFormConsultation({
      variables: { id, formConsultation: change },
      optimisticResponse: { update_form_consultation_by_pk: { ...before, ...change } },
    });
    if (!data?.update_form_consultation_by_pk) fail("The consultation wasn't changed");
  };

  const saveCare = async ({ patient_care_pathologies: _, ...before }: Care, patientCare: object) => {
    const { data } = await updatePatientCare({
      variables: { form_consultation_id: before.form_consultation_id, patientCare },
      optimisticResponse: { update_patient_care_by_pk: { ...before, __typename: "patient_care", ...patientCare } },
    });
    if (!data?.update_patient_care_by_pk) fail("The patient's care wasn't changed");
  };

  const savePathologies = async (
    { form_consultation_id: patientCareId, patient_care_pathologies }: Care,
    chosen: config_pathology_enum[],
  ) => {
    const before = patient_care_pathologies.map(({ pathology }) => pathology);
    const describe = (pathology: config_pathology_enum) => ({ pathology, patient_care_id: patientCareId });
    await changePathologies({
      variables: {
        patientCareId,
        removedPathologies: before.filter((pathology) => !chosen.includes(pathology)),
        patientCarePathologies: chosen.filter((pathology) => !before.includes(pathology)).map(describe),
      },
      optimisticResponse: { delete_patient_care_pathology: null, insert_patient_care_pathology: null },
      update: (cache) =>
        cache.modify({
          id: cache.identify({ __typename: "patient_care", form_consultation_id: patientCareId }),
          fields: {
            patient_care_pathologies: () =>
              chosen.map((pathology) => ({ __typename: "patient_care_pathology", ...describe(pathology) })),
          },
        }),
    });
  };

  return (row: PatientsCareRow, columnId: string, value: unknown) =>
    runAction(async () => {
      if (columnId === "contact_status" || columnId === "note") return saveConsultation(row, { [columnId]: value });
      if (!row.patient_care) return;
      if (columnId === "pathologies") await savePathologies(row.patient_care, value as config_pathology_enum[]);
      else await saveCare(row.patient_care, { [columnId]: value });
      // Somebody who has dropped out leaves the list.
      await refetch();
    });
}
