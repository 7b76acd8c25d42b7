/*
 * Shows the patient's health conditions in the shared yes-or-no page and saves changes to them.
 * One query reads the file and a second one the conditions to choose from; toRecord puts the file
 * into the shape the page works with. On saving, the page hands over what was added and removed,
 * which becomes the variables of a single mutation. To find out what is on file after that, the
 * page calls readAgain, which refetches and takes the same two steps as the first reading.
 */
import { useMutation, useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { toHealthConditionLinks } from "@/domain/clients/healthEntries";
import { currentFile } from "../../currentFile";
import { getOpenFile } from "../getOpenFile";
import { HealthEntriesPage, type HealthRecord } from "../HealthEntriesPage";
import { useFileUid } from "../useFileUid";
import {
  HealthConditionOptionsDocument,
  PatientHealthConditionsDocument,
  type PatientHealthConditionsQuery,
  UpdatePatientHealthConditionsDocument,
} from "./HealthConditionsScreen.generated";

export function HealthConditionsScreen() {
  const { t } = useTranslation("healthConditions");
  const uid = useFileUid();
  const ownUid = useOwnUid();
  const language = useLanguage();
  const { data, error, refetch } = useQuery(PatientHealthConditionsDocument, { variables: { uid }, ...currentFile });
  const patient = getOpenFile(data?.patient_by_pk, ownUid);
  const { data: options } = useQuery(HealthConditionOptionsDocument, { variables: { uid } });
  const [update] = useMutation(UpdatePatientHealthConditionsDocument);

  // An error counts only while nothing has been read. With data at hand the page stays open, along
  // with whatever is typed in it.
  if (!data && error) throw error;

  return (
    <HealthEntriesPage
      id="health-conditions"
      uid={uid}
      title={t("title")}
      question={t("form.fields.healthConditions.label")}
      help={t("form.fields.healthConditions.labelHelp")}
      listLabel={t("form.fields.healthConditions.inputLabel")}
      requiredText={t("form.fields.hasHealthConditions.errors.required")}
      failed={t("form.fields.healthConditions.errors.saving")}
      options={options?.health_condition}
      record={toRecord(patient)}
      readAgain={async () => toRecord(getOpenFile((await refetch()).data?.patient_by_pk, ownUid))}
      update={async ({ hasAny, added, removedIds }) => {
        // An empty filter on a relation matches a patient with at least one linked row, its
        // negation a patient with none. A "no" therefore goes with an empty list.
        const isSo = hasAny ? { patient_health_conditions: {} } : { _not: { patient_health_conditions: {} } };
        const healthConditions = toHealthConditionLinks(added, uid, language);
        const variables = { uid, hasHealthConditions: hasAny, isSo, healthConditions, removedIds };
        const { data } = await update({ variables });
        // Undefined when the update matched no row.
        return data?.update_patient?.returning[0];
      }}
    />
  );
}

/**
 * Null and undefined pass through unchanged, because the page redirects on the one and shows
 * itself loading on the other. Links whose health_condition is null are left out.
 */
function toRecord(patient: PatientHealthConditionsQuery["patient_by_pk"] | undefined): HealthRecord | null | undefined {
  return (
    patient && {
      hasAny: patient.has_health_conditions,
      entries: patient.patient_health_conditions.flatMap(({ health_condition }) => health_condition ?? []),
    }
  );
}
