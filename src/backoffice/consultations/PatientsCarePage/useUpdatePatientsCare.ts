import { useMutation } from "@apollo/client/react";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { findListChange } from "@/kit/data/findListChange";
import { saveChange } from "@/kit/data/saveChange";
import { useReadNow } from "@/kit/data/useReadNow";
import type { config_pathology_enum } from "@/schema/generated/enumerations";
import { ConsultationNowDocument, UpdateFormConsultationDocument } from "../ConsultationsTable.generated";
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
  const readConsultation = useReadNow(ConsultationNowDocument, (data) => data.form_consultation_by_pk);
  const readCare = useReadNow(PatientCareNowDocument, (data) => data.patient_care_by_pk);
  const [updateFormConsultation] = useMutation(UpdateFormConsultationDocument);
  const [updatePatientCare] = useMutation(UpdatePatientCareDocument);
  const [changePathologies] = useMutation(InsertPatientCarePathologyDocument);

  const saveConsultation = ({ id, note, contact_status, prescription_status }: PatientsCareRow, wanted: object) => {
    const begun = { __typename: "form_consultation" as const, id, note, contact_status, prescription_status };
    return saveChange({
      begun,
      wanted,
      send: async ({ unchanged }) => {
        const { data } = await updateFormConsultation({
          variables: { id, unchanged, formConsultation: wanted },
          optimisticResponse: { update_form_consultation: { returning: [{ ...begun, ...wanted }] } },
        });
        return data?.update_form_consultation?.returning[0];
      },
      readAgain: () => readConsultation({ id }),
    });
  };

  const saveCare = ({ patient_care_pathologies: _, ...begun }: Care, wanted: object) => {
    const { form_consultation_id: id } = begun;
    return saveChange({
      begun,
      wanted,
      send: async ({ unchanged }) => {
        const { data } = await updatePatientCare({
          variables: { form_consultation_id: id, unchanged, patientCare: wanted },
          optimisticResponse: { update_patient_care: { returning: [{ ...begun, ...wanted }] } },
        });
        return data?.update_patient_care?.returning[0];
      },
      readAgain: () => readCare({ id }),
    });
  };

  const savePathologies = async (
    { form_consultation_id: patientCareId, patient_care_pathologies }: Care,
    chosen: config_pathology_enum[],
  ) => {
    const before = patient_care_pathologies.map(({ pathology }) => pathology);
    const { added, removed } = findListChange(before, chosen);
    const describe = (pathology: config_pathology_enum) => ({ pathology, patient_care_id: patientCareId });
    await changePathologies({
      variables: {
        patientCareId,
        removedPathologies: removed,
        patientCarePathologies: added.map(describe),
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

  return (row: PatientsCareRow, columnId: string, value: unknown) => {
    const save = async () => {
      if (columnId === "contact_status" || columnId === "note") return saveConsultation(row, { [columnId]: value });
      if (!row.patient_care) return;
      if (columnId === "pathologies") await savePathologies(row.patient_care, value as config_pathology_enum[]);
      else await saveCare(row.patient_care, { [columnId]: value });
    };
    return runAction(save, { finally: refetch });
  };
}
