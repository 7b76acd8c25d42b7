import type { IntakeTime } from "@/domain/medication/IntakeTime";
import { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import type { medication_updates } from "@/schema/generated/inputTypes";
import { getDependentPatients } from "../../profile/getDependentPatients";
import type { auto_renew_patient_fieldsFragment } from "./AutoRenewFormData.generated";
import type {
  AutoRenewExtraData,
  AutoRenewMedicationFormData,
  MedicationAutoRenewValue,
  PatientAutoRenewFormValues,
} from "./AutoRenewFormValues";

/** What the forms begin with: the family's medication as it is renewed now. */
export function buildAutoRenewMedicationFormData(patient: AutoRenewExtraData["patient"]): AutoRenewMedicationFormData {
  const people = [patient, ...getDependentPatients(patient)].filter(
    (person) => person.non_urgent_medication.length > 0,
  );
  return {
    autoRenewMedicationByPatient: Object.fromEntries(people.map((person) => [person.uid, readChoices(person)])),
  };
}

function readChoices(patient: auto_renew_patient_fieldsFragment): PatientAutoRenewFormValues {
  const medication = patient.non_urgent_medication;
  return {
    patient,
    wantsSortedInPacks: medication.some(({ packaging }) => packaging === config_medication_packaging_enum.Dose),
    medication: Object.fromEntries(
      medication.map(({ id, auto_renew, schedule }) => [
        `medication:${id}`,
        { autoRenewEnabled: auto_renew, ...(schedule ? { intakeTimes: schedule as IntakeTime[] } : {}) },
      ]),
    ),
  };
}

/** Writes every medication that the form listed, renewed or not. */
export function buildMedicationAutoRenewUpdates({
  autoRenewMedicationByPatient,
}: AutoRenewMedicationFormData): medication_updates[] {
  return Object.values(autoRenewMedicationByPatient).flatMap(({ medication, wantsSortedInPacks }) =>
    Object.entries(medication).map(([key, value]) => ({
      where: { id: { _eq: Number(key.replace("medication:", "")) } },
      _set: { auto_renew: value.autoRenewEnabled, ...choosePackaging(value, wantsSortedInPacks) },
    })),
  );
}

/** Outside of packs the times of intake stay as they were, for the day when packs are wanted again. */
function choosePackaging({ autoRenewEnabled, intakeTimes }: MedicationAutoRenewValue, wantsSortedInPacks: boolean) {
  return wantsSortedInPacks && autoRenewEnabled && intakeTimes
    ? { packaging: config_medication_packaging_enum.Dose, schedule: intakeTimes }
    : { packaging: null };
}
