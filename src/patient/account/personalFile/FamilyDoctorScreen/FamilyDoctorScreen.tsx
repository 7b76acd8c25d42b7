import { useQuery } from "@apollo/client/react";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { currentFile } from "../../currentFile";
import { ProfileFormPage } from "../ProfileFormPage";
import { useFileUid } from "../useFileUid";
import { FamilyDoctorForm } from "./FamilyDoctorForm";
import { FamilyDoctorDocument, type family_doctorFragment } from "./FamilyDoctorScreen.generated";
import { useFamilyDoctorForm } from "./useFamilyDoctorForm";

export function FamilyDoctorScreen() {
  const { t } = useTranslation("familyDoctor");
  const uid = useFileUid();
  const { data, error } = useQuery(FamilyDoctorDocument, { variables: { uid }, ...currentFile });

  if (!data && error) throw error;
  if (data && !data.patient_by_pk) return <RouteRedirect to="account" />;
  if (data?.patient_by_pk) return <FamilyDoctorPage patient={data.patient_by_pk} />;
  return <ProfileFormPage id="family-doctor" uid={uid} title={t("title")} loading />;
}

function FamilyDoctorPage({ patient }: { patient: family_doctorFragment }) {
  const { t } = useTranslation("familyDoctor");
  const formId = useId();
  const { form, onSubmit, isSaving } = useFamilyDoctorForm(patient);

  return (
    <ProfileFormPage id="family-doctor" uid={patient.uid} title={t("title")} formId={formId} isSaving={isSaving}>
      <FamilyDoctorForm id={formId} form={form} onSubmit={onSubmit} />
    </ProfileFormPage>
  );
}
