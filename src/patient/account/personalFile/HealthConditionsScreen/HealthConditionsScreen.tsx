import { useMutation, useQuery } from "@apollo/client/react";
import { useId } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLanguage } from "@/core/translation/useLanguage";
import { toHealthConditionLinks } from "@/domain/clients/healthEntries";
import { currentFile } from "../../currentFile";
import type { HealthEntriesFormValues } from "../HealthEntriesForm";
import { HealthEntriesForm, toHealthEntriesFormValues } from "../HealthEntriesForm";
import { ProfileFormPage } from "../ProfileFormPage";
import { useFileUid } from "../useFileUid";
import { useSaveInFile } from "../useSaveInFile";
import {
  HealthConditionOptionsDocument,
  PatientHealthConditionsDocument,
  type PatientHealthConditionsQuery,
  UpdatePatientHealthConditionsDocument,
} from "./HealthConditionsScreen.generated";

export function HealthConditionsScreen() {
  const { t } = useTranslation("healthConditions");
  const uid = useFileUid();
  const { data, error } = useQuery(PatientHealthConditionsDocument, { variables: { uid }, ...currentFile });

  if (!data && error) throw error;
  if (data && !data.patient_by_pk) return <RouteRedirect to="account" />;
  if (data?.patient_by_pk) return <HealthConditionsPage patient={data.patient_by_pk} />;
  return <ProfileFormPage id="health-conditions" uid={uid} title={t("title")} loading />;
}

function HealthConditionsPage({ patient }: { patient: NonNullable<PatientHealthConditionsQuery["patient_by_pk"]> }) {
  const { t } = useTranslation("healthConditions");
  const { uid } = patient;
  const language = useLanguage();
  const formId = useId();
  const { data: options } = useQuery(HealthConditionOptionsDocument, { variables: { uid } });
  const [update] = useMutation(UpdatePatientHealthConditionsDocument);
  const { saveInFile, isSaving } = useSaveInFile(uid, t("form.fields.healthConditions.errors.saving"));
  const form = useForm<HealthEntriesFormValues>({
    defaultValues: toHealthEntriesFormValues(
      patient.has_health_conditions,
      patient.patient_health_conditions.map(({ health_condition }) => health_condition),
    ),
  });

  const save = ({ hasAny, entries }: HealthEntriesFormValues) =>
    saveInFile(async () => {
      const chosen = hasAny === "yes" ? entries : [];
      const healthConditions = toHealthConditionLinks(chosen, uid, language);
      const { data } = await update({
        variables: { uid, patient: { has_health_conditions: hasAny === "yes" }, healthConditions },
      });
      return data?.update_patient_by_pk;
    });

  return (
    <ProfileFormPage id="health-conditions" uid={uid} title={t("title")} formId={formId} isSaving={isSaving}>
      <HealthEntriesForm
        id={formId}
        form={form}
        onSubmit={save}
        options={options?.health_condition ?? []}
        question={t("form.fields.healthConditions.label")}
        help={t("form.fields.healthConditions.labelHelp")}
        listLabel={t("form.fields.healthConditions.inputLabel")}
        requiredText={t("form.fields.hasHealthConditions.errors.required")}
      />
    </ProfileFormPage>
  );
}
