/*
 * Connects a patient's allergies with the shared page for health entries. The query result becomes
 * a record of an answer and its entries, and the page gets functions to read that record again and
 * to store changes. Reading again passes through getOpenFile like the first read, so both follow
 * the same rule of access.
 */
import { useMutation, useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { toAllergyLinks } from "@/domain/clients/healthEntries";
import { currentFile } from "../../currentFile";
import { getOpenFile } from "../getOpenFile";
import { HealthEntriesPage, type HealthRecord } from "../HealthEntriesPage";
import { useFileUid } from "../useFileUid";
import {
  AllergyOptionsDocument,
  PatientAllergiesDocument,
  type PatientAllergiesQuery,
  UpdatePatientAllergiesDocument,
} from "./AllergiesScreen.generated";

export function AllergiesScreen() {
  const { t } = useTranslation("allergies");
  const uid = useFileUid();
  const ownUid = useOwnUid();
  const language = useLanguage();
  const { data, error, refetch } = useQuery(PatientAllergiesDocument, { variables: { uid }, ...currentFile });
  const patient = getOpenFile(data?.patient_by_pk, ownUid);
  const { data: options } = useQuery(AllergyOptionsDocument, { variables: { uid } });
  const [update] = useMutation(UpdatePatientAllergiesDocument);

  // An error counts only while there is nothing to show; with data the page stays.
  if (!data && error) throw error;

  return (
    <HealthEntriesPage
      id="allergies"
      uid={uid}
      title={t("title")}
      question={t("form.fields.allergies.label")}
      listLabel={t("form.fields.allergies.inputLabel")}
      requiredText={t("form.fields.hasAllergies.errors.required")}
      failed={t("form.fields.allergies.errors.saving")}
      options={options?.allergy}
      record={toRecord(patient)}
      readAgain={async () => toRecord(getOpenFile((await refetch()).data?.patient_by_pk, ownUid))}
      update={async ({ hasAny, added, removedIds }) => {
        // A Hasura condition that fits the answer: "yes" needs at least one linked allergy, "no"
        // needs none. If a pharmacist adds one while the patient says "no", the condition for "no"
        // doesn't hold.
        const isSo = hasAny ? { patient_allergies: {} } : { _not: { patient_allergies: {} } };
        const allergies = toAllergyLinks(added, uid, language);
        const { data } = await update({ variables: { uid, hasAllergies: hasAny, isSo, allergies, removedIds } });
        // No returned row gives undefined, which tells the page that the patient wasn't updated.
        return data?.update_patient?.returning[0];
      }}
    />
  );
}

/**
 * Null and undefined pass through unchanged, so the page can tell them apart. A link whose allergy
 * is missing is dropped from the entries, while hasAny keeps the stored answer.
 */
function toRecord(patient: PatientAllergiesQuery["patient_by_pk"] | undefined): HealthRecord | null | undefined {
  return (
    patient && {
      hasAny: patient.has_allergies,
      entries: patient.patient_allergies.flatMap(({ allergy }) => allergy ?? []),
    }
  );
}
