/*
 * Loads one person's file and opens the form for their personal information. The screen waits for
 * the query and chooses between the form, a redirect and a loading page. The inner page then works
 * out who the person is to the signed-in user, and that one answer steers both what the hook saves
 * and what the form asks. The two are joined by formId, which lets the page around the form refer
 * to it.
 */
import { useQuery } from "@apollo/client/react";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useOwnUid } from "@/core/session/useOwnUid";
import { formatName } from "@/core/utilities/formatName";
import { currentFile } from "../../currentFile";
import { getFamilyFile } from "../getFamilyFile";
import { ProfileFormPage } from "../ProfileFormPage";
import { useFileUid } from "../useFileUid";
import { PersonalInformationForm } from "./PersonalInformationForm";
import { PersonalInformationDocument } from "./PersonalInformationScreen.generated";
import {
  describePerson,
  type PersonalInformationPatient,
  usePersonalInformationForm,
} from "./usePersonalInformationForm";

/** Names, birthday and how to reach the patient, or somebody in their care. */
export function PersonalInformationScreen() {
  const { t } = useTranslation("account");
  const uid = useFileUid();
  const ownUid = useOwnUid();
  const { data, error } = useQuery(PersonalInformationDocument, { variables: { uid }, ...currentFile });
  const patient = getFamilyFile(data?.patient_by_pk, ownUid);

  if (!data && error) throw error;
  if (patient) return <PersonalInformationPage patient={patient} />;
  // The query has answered, but getFamilyFile gave no file for this user, so there is nothing to
  // edit here.
  if (data) return <RouteRedirect to="account" />;
  return <ProfileFormPage id="personal-information" uid={uid} title={t("profile.personalInformation")} loading />;
}

/**
 * A component of its own because the form hook needs a loaded patient and hooks can't be called
 * conditionally.
 */
function PersonalInformationPage({ patient }: { patient: PersonalInformationPatient }) {
  const { t } = useTranslation("account");
  const formId = useId();
  const person = describePerson(patient, useOwnUid());
  const { form, onSubmit, isSaving } = usePersonalInformationForm(patient, person);

  return (
    <ProfileFormPage
      id="personal-information"
      uid={patient.uid}
      title={t("profile.personalInformation")}
      formId={formId}
      isSaving={isSaving}
    >
      <PersonalInformationForm
        id={formId}
        form={form}
        onSubmit={onSubmit}
        person={person}
        name={formatName(patient)}
        storedEmail={patient.email}
      />
    </ProfileFormPage>
  );
}
