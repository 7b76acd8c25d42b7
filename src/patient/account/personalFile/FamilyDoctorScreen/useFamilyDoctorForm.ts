import { useTranslation } from "react-i18next";
import { toPlaceRecord } from "@/domain/clients/toPlaceRecord";
import { useRecordForm } from "@/kit/data/useRecordForm";
import type { GooglePlace } from "@/kit/places/googleMaps";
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
  clinic: { address: string | null; google_place_data: GooglePlace } | null;
}

export function useFamilyDoctorForm(patient: family_doctorFragment) {
  const { t } = useTranslation("familyDoctor");
  const { uid } = patient;
  const { saveInFile, isSaving, goBack } = useSaveInFile(uid, t("form.messages.error"));
  const { form, saveForm } = useRecordForm({
    record: patient,
    update: UpdateFamilyDoctorDocument,
    now: FamilyDoctorDocument,
    toValues,
    toColumns,
    together: [["has_doctor", "doctor_name", "clinic_name", "clinic_id"]],
    describe: {
      hasDoctor: (answer) => (answer ? t(`common:${answer}`) : ""),
      clinic: (clinic) => clinic?.google_place_data?.name ?? clinic?.address ?? "",
    },
  });
  const { isDirty } = form.formState;

  const onSubmit = form.handleSubmit(({ clinic }) => {
    if (!isDirty) return goBack();
    return saveInFile(() =>
      saveForm(({ set }) => {
        const place = set.clinic_id ? clinic?.google_place_data : undefined;
        return { clinic: place ? [toPlaceRecord(place)] : [] };
      }),
    );
  });

  return { form, onSubmit, isSaving };
}

function toValues({ has_doctor, doctor_name, clinic_name, clinic }: family_doctorFragment): FamilyDoctorFormValues {
  return {
    hasDoctor: has_doctor === null ? null : has_doctor ? "yes" : "no",
    doctorName: doctor_name ?? "",
    clinicName: clinic_name ?? "",
    clinic: clinic && { address: clinic.address, google_place_data: clinic.google_place_data as GooglePlace },
  };
}

function toColumns(
  { hasDoctor, doctorName, clinicName, clinic }: FamilyDoctorFormValues,
  { clinic_id }: family_doctorFragment,
) {
  const isYes = hasDoctor === "yes";
  return {
    has_doctor: hasDoctor && isYes,
    doctor_name: isYes ? doctorName : null,
    clinic_name: isYes && !clinic ? clinicName : null,
    // A clinic on file may be older than the search on the map.
    clinic_id: isYes && clinic ? (clinic.google_place_data?.place_id ?? clinic_id) : null,
  };
}
