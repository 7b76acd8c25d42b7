import { useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { toPlaceRecord } from "@/domain/clients/toPlaceRecord";
import type { GooglePlace } from "@/kit/places/googleMaps";
import type { YesNo } from "../../YesNoField";
import { useSaveInFile } from "../useSaveInFile";
import { type family_doctorFragment, UpdateFamilyDoctorDocument } from "./FamilyDoctorScreen.generated";

export interface FamilyDoctorFormValues {
  hasDoctor: YesNo | null;
  doctorName: string;
  /** As typed long ago, when clinics were not looked up. */
  clinicName: string;
  clinic: { address: string | null; google_place_data: GooglePlace } | null;
}

export function useFamilyDoctorForm(patient: family_doctorFragment) {
  const { t } = useTranslation("familyDoctor");
  const { uid, has_doctor, clinic } = patient;
  const [update] = useMutation(UpdateFamilyDoctorDocument);
  const { saveInFile, isSaving, goBack } = useSaveInFile(uid, t("form.messages.error"));
  const form = useForm<FamilyDoctorFormValues>({
    defaultValues: {
      hasDoctor: has_doctor === null ? null : has_doctor ? "yes" : "no",
      doctorName: patient.doctor_name ?? "",
      clinicName: patient.clinic_name ?? "",
      clinic: clinic && { address: clinic.address, google_place_data: clinic.google_place_data as GooglePlace },
    },
  });
  const { isDirty } = form.formState;

  const onSubmit = form.handleSubmit(({ hasDoctor, doctorName, clinicName, ...values }) => {
    if (!isDirty) return goBack();
    const isYes = hasDoctor === "yes";
    const place = isYes ? values.clinic?.google_place_data : undefined;
    return saveInFile(async () => {
      const { data } = await update({
        variables: {
          uid,
          clinic: place ? [toPlaceRecord(place)] : [],
          patient: {
            has_doctor: hasDoctor && isYes,
            doctor_name: isYes ? doctorName : null,
            clinic_name: isYes && !place ? clinicName : null,
            clinic_id: place?.place_id ?? null,
          },
        },
      });
      return data?.update_patient_by_pk;
    });
  });

  return { form, onSubmit, isSaving };
}
