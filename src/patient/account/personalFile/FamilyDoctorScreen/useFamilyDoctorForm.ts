/*
 * Holds the family doctor's form and saves it into the patient's file. toValues turns the stored
 * record into form values and toColumns turns them back, dropping whatever doesn't fit the answer.
 * A save goes through saveInFile, which wraps the one of the record form.
 */
import { useTranslation } from "react-i18next";
import type { GooglePlace } from "@/kit/places/googleMaps";
import { useRecordForm } from "@/kit/saving/useRecordForm";
import type { YesNo } from "../../YesNoField";
import { useSaveInFile } from "../useSaveInFile";
import {
  FamilyDoctorDocument,
  type family_doctorFragment,
  UpdateFamilyDoctorDocument,
} from "./FamilyDoctorScreen.generated";

export interface FamilyDoctorFormValues {
  hasDoctor: YesNo | null;
  doctorName: string;
  /** As typed long ago, when clinics were not looked up. */
  clinicName: string;
  /**
   * Null means that no place is chosen, which is when typed text may count.
   */
  clinic: { id?: string; name?: string | null; address?: string | null; google_place_data: GooglePlace | null } | null;
}

export function useFamilyDoctorForm(patient: family_doctorFragment) {
  const { t } = useTranslation("familyDoctor");
  const { uid } = patient;
  const { saveInFile, isSaving, goBack } = useSaveInFile(uid, t("form.messages.error"));
  // The four columns form one group because toColumns derives each from the same answer; mixing
  // them with somebody else's could pair "no" with a doctor's name.
  const { form, saveForm } = useRecordForm({
    record: patient,
    update: UpdateFamilyDoctorDocument,
    now: FamilyDoctorDocument,
    toValues,
    toColumns,
    together: [["has_doctor", "doctor_name", "clinic_name", "clinic_id"]],
    describe: {
      hasDoctor: (answer) => (answer ? t(`common:${answer}`) : ""),
      clinic: (clinic) => clinic?.name ?? clinic?.address ?? "",
    },
  });
  const { isDirty } = form.formState;

  const onSubmit = form.handleSubmit(({ clinic }) => {
    // Without a change nothing is sent and the page is simply left.
    if (!isDirty) return goBack();
    // The clinic's own record goes along only if its id is among the columns to be set; otherwise
    // the list is empty.
    return saveInFile(() => saveForm(({ set }) => ({ clinic: set.clinic_id && clinic ? [clinic] : [] })));
  });

  return { form, onSubmit, isSaving };
}

/**
 * An answer never given stays null here, apart from "no".
 */
function toValues({ has_doctor, doctor_name, clinic_name, clinic }: family_doctorFragment): FamilyDoctorFormValues {
  return {
    hasDoctor: has_doctor === null ? null : has_doctor ? "yes" : "no",
    doctorName: doctor_name ?? "",
    clinicName: clinic_name ?? "",
    clinic: clinic && {
      id: clinic.id,
      name: clinic.name,
      address: clinic.address,
      google_place_data: clinic.google_place_data as GooglePlace | null,
    },
  };
}

/**
 * With "no", has_doctor is false and the rest null, even if names were typed before. With "yes"
 * and a chosen place, clinic_id is set and the old clinic_name cleared, so they never stand side
 * by side. A null answer stays null.
 */
function toColumns({ hasDoctor, doctorName, clinicName, clinic }: FamilyDoctorFormValues) {
  const isYes = hasDoctor === "yes";
  return {
    has_doctor: hasDoctor && isYes,
    doctor_name: isYes ? doctorName : null,
    clinic_name: isYes && !clinic ? clinicName : null,
    clinic_id: isYes && clinic ? clinic.id : null,
  };
}
