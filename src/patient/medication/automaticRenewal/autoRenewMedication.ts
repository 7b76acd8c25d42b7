import { getFamily } from "@/domain/clients/getFamily";
import type { IntakeTime } from "@/domain/medication/IntakeTime";
import { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import type { medication_updates } from "@/schema/generated/inputTypes";
import type { auto_renew_patient_fieldsFragment } from "./AutoRenewFormData.generated";
import type {
  AutoRenewExtraData,
  AutoRenewMedicationFormData,
  MedicationAutoRenewValue,
  PatientAutoRenewFormValues,
} from "./AutoRenewFormValues";
import { isPackableMedication } from "./isPackableMedication";

export type RenewedMedication = auto_renew_patient_fieldsFragment["non_urgent_medication"][number];

/** What the forms begin with: the family's medication as it is renewed now. */
export function buildAutoRenewMedicationFormData(patient: AutoRenewExtraData["patient"]): AutoRenewMedicationFormData {
  const people = getFamily(patient).filter((person) => person.non_urgent_medication.length > 0);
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
  return Object.values(autoRenewMedicationByPatient).flatMap((values) =>
    values.patient.non_urgent_medication.map((medication) => ({
      where: { id: { _eq: medication.id } },
      _set: {
        auto_renew: getAutoRenewValue(values, medication).autoRenewEnabled,
        ...choosePackaging(getPackTimes(values, medication)),
      },
    })),
  );
}

/** Outside of packs the times of intake stay as they were, for the day when packs are wanted again. */
function choosePackaging(packTimes: IntakeTime[]) {
  return packTimes.length > 0
    ? { packaging: config_medication_packaging_enum.Dose, schedule: packTimes }
    : { packaging: null };
}

export function getAutoRenewValue(
  { medication }: PatientAutoRenewFormValues,
  { id }: { id: number },
): MedicationAutoRenewValue {
  return medication[`medication:${id}`] ?? { autoRenewEnabled: false };
}

/** Whether a medication is renewed in packs, for which its times of intake must be known. */
export function goesIntoPacks(values: PatientAutoRenewFormValues, medication: RenewedMedication) {
  return (
    values.wantsSortedInPacks &&
    getAutoRenewValue(values, medication).autoRenewEnabled &&
    isPackableMedication(medication)
  );
}

/** The packs that hold a medication. None when it comes in a packaging of its own. */
export function getPackTimes(values: PatientAutoRenewFormValues, medication: RenewedMedication): IntakeTime[] {
  return goesIntoPacks(values, medication) ? (getAutoRenewValue(values, medication).intakeTimes ?? []) : [];
}
