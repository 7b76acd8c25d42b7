import { getFamily } from "@/domain/clients/getFamily";
import type { IntakeTime } from "@/domain/medication/IntakeTime";
import { findRecordChange, isSameValue } from "@/kit/data/recordChange";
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

/** Writes what somebody has changed in the form: the pharmacist packs the rest. */
export function buildMedicationAutoRenewUpdates({
  autoRenewMedicationByPatient,
}: AutoRenewMedicationFormData): medication_updates[] {
  return Object.values(autoRenewMedicationByPatient).flatMap((values) =>
    values.patient.non_urgent_medication.flatMap((medication) => {
      const change = findRecordChange({
        begun: medication,
        wanted: toColumns(values, medication),
        untouched: toColumns(readChoices(values.patient), medication),
        together: [["packaging", "schedule"]],
        incomparable: ["schedule"],
      });
      return change ? { where: { id: { _eq: medication.id }, _and: change.unchanged }, _set: change.set } : [];
    }),
  );
}

/** Outside of packs the times of intake stay as they were, for the day when packs are wanted again. */
function toColumns(values: PatientAutoRenewFormValues, medication: RenewedMedication) {
  const packTimes = getPackTimes(values, medication);
  const isPacked = packTimes.length > 0;
  return {
    auto_renew: getAutoRenewValue(values, medication).autoRenewEnabled,
    packaging: isPacked ? config_medication_packaging_enum.Dose : null,
    schedule: isPacked ? packTimes : undefined,
  };
}

/** The choices for the file as it stands now: what somebody has touched stays theirs, the rest follows. */
export function followFile(
  { autoRenewMedicationByPatient: chosen }: AutoRenewMedicationFormData,
  now: AutoRenewExtraData["patient"],
): AutoRenewMedicationFormData {
  const filed = buildAutoRenewMedicationFormData(now).autoRenewMedicationByPatient;
  const follow = (uid: string, values: PatientAutoRenewFormValues): PatientAutoRenewFormValues => {
    const mine = chosen[uid];
    if (!mine) return values;
    const before = readChoices(mine.patient);
    const touched = Object.entries(mine.medication).filter(
      ([key, value]) => !isSameValue(value, before.medication[key as `medication:${number}`]),
    );
    const { wantsSortedInPacks } = mine.wantsSortedInPacks === before.wantsSortedInPacks ? values : mine;
    return { ...values, wantsSortedInPacks, medication: { ...values.medication, ...Object.fromEntries(touched) } };
  };
  return {
    autoRenewMedicationByPatient: Object.fromEntries(
      Object.entries(filed).map(([uid, values]) => [uid, follow(uid, values)]),
    ),
  };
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
