import { useMutation, useQuery } from "@apollo/client/react";
import { useId } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLanguage } from "@/core/translation/useLanguage";
import { toAllergyLinks } from "@/domain/clients/healthEntries";
import { currentFile } from "../../currentFile";
import type { HealthEntriesFormValues } from "../HealthEntriesForm";
import { HealthEntriesForm, toHealthEntriesFormValues } from "../HealthEntriesForm";
import { ProfileFormPage } from "../ProfileFormPage";
import { useFileUid } from "../useFileUid";
import { useSaveInFile } from "../useSaveInFile";
import {
  AllergyOptionsDocument,
  PatientAllergiesDocument,
  type PatientAllergiesQuery,
  UpdatePatientAllergiesDocument,
} from "./AllergiesScreen.generated";

export function AllergiesScreen() {
  const { t } = useTranslation("allergies");
  const uid = useFileUid();
  const { data, error } = useQuery(PatientAllergiesDocument, { variables: { uid }, ...currentFile });

  if (!data && error) throw error;
  if (data && !data.patient_by_pk) return <RouteRedirect to="account" />;
  if (data?.patient_by_pk) return <AllergiesPage patient={data.patient_by_pk} />;
  return <ProfileFormPage id="allergies" uid={uid} title={t("title")} loading />;
}

function AllergiesPage({ patient }: { patient: NonNullable<PatientAllergiesQuery["patient_by_pk"]> }) {
  const { t } = useTranslation("allergies");
  const { uid } = patient;
  const language = useLanguage();
  const formId = useId();
  const { data: options } = useQuery(AllergyOptionsDocument, { variables: { uid } });
  const [update] = useMutation(UpdatePatientAllergiesDocument);
  const { saveInFile, isSaving } = useSaveInFile(uid, t("form.fields.allergies.errors.saving"));
  const form = useForm<HealthEntriesFormValues>({
    defaultValues: toHealthEntriesFormValues(
      patient.has_allergies,
      patient.patient_allergies.map(({ allergy }) => allergy),
    ),
  });

  const save = ({ hasAny, entries }: HealthEntriesFormValues) =>
    saveInFile(async () => {
      const chosen = hasAny === "yes" ? entries : [];
      const allergies = toAllergyLinks(chosen, uid, language);
      const { data } = await update({ variables: { uid, patient: { has_allergies: hasAny === "yes" }, allergies } });
      return data?.update_patient_by_pk;
    });

  return (
    <ProfileFormPage id="allergies" uid={uid} title={t("title")} formId={formId} isSaving={isSaving}>
      <HealthEntriesForm
        id={formId}
        form={form}
        onSubmit={save}
        options={options?.allergy ?? []}
        question={t("form.fields.allergies.label")}
        listLabel={t("form.fields.allergies.inputLabel")}
        requiredText={t("form.fields.hasAllergies.errors.required")}
      />
    </ProfileFormPage>
  );
}
