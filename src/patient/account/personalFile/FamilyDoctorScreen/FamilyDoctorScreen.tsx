/*
 * Loads the family doctor part of a patient's file and decides what to show: the form, a way back
 * to the account, or a page that is loading. The form sits in a component of its own, so its hooks
 * start only when there is a patient to fill them.
 */
import { useQuery } from "@apollo/client/react";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useOwnUid } from "@/core/session/useOwnUid";
import { currentFile } from "../../currentFile";
import { getOpenFile } from "../getOpenFile";
import { ProfileFormPage } from "../ProfileFormPage";
import { useFileUid } from "../useFileUid";
import { FamilyDoctorForm } from "./FamilyDoctorForm";
import { FamilyDoctorDocument, type family_doctorFragment } from "./FamilyDoctorScreen.generated";
import { useFamilyDoctorForm } from "./useFamilyDoctorForm";

export function FamilyDoctorScreen() {
  const { t } = useTranslation("familyDoctor");
  const uid = useFileUid();
  const ownUid = useOwnUid();
  const { data, error } = useQuery(FamilyDoctorDocument, { variables: { uid }, ...currentFile });
  const patient = getOpenFile(data?.patient_by_pk, ownUid);

  // Cached data outweighs a failed read; only without it is the error thrown.
  if (!data && error) throw error;
  if (patient) return <FamilyDoctorPage patient={patient} />;
  // There is an answer but no patient that getOpenFile lets through, so there is nothing to edit.
  // Asked before the patient, this would send everybody away.
  if (data) return <RouteRedirect to="account" />;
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
