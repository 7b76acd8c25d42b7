import { getFamily } from "@/domain/clients/getFamily";
import { isCeased } from "@/domain/medication/getRenewability";
import type { IntakeTime } from "@/domain/medication/IntakeTime";
import { findRecordChange, isSameValue } from "@/kit/saving/recordChange";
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
  const people = getFamily(patient)
    .map((person) => ({ ...person, non_urgent_medication: person.non_urgent_medication.filter(isOffered) }))
    .filter((person) => person.non_urgent_medication.length > 0);
  return {
    autoRenewMedicationByPatient: Object.fromEntries(people.map((person) => [person.uid, readChoices(person)])),
  };
}

/** What the doctor has stopped can only be taken off renewal. */
function isOffered(medication: RenewedMedication) {
  return medication.auto_renew || !isCeased(medication);
}

/** Whether there is anything to renew. */
export function hasEligibleMedication({ autoRenewMedicationByPatient }: AutoRenewMedicationFormData) {
  return Object.values(autoRenewMedicationByPatient).some(({ patient }) =>
    patient.non_urgent_medication.some((medication) => !isCeased(medication)),
  );
}

function readChoices(patient: auto_renew_patient_fieldsFragment): PatientAutoRenewFormValues {
  const medication = patient.non_urgent_medication;
  const wantsSortedInPacks = medication.some(isInPacks);
  return {
    patient,
    wantsSortedInPacks,
    medication: Object.fromEntries(
      medication.map((each) => {
        // What comes beside packs has none; else they wait for the day when it is wanted in packs.
        const hasTimes = each.schedule && (isInPacks(each) || !wantsSortedInPacks || !each.auto_renew);
        const times = hasTimes ? { intakeTimes: each.schedule as IntakeTime[] } : {};
        return [`medication:${each.id}`, { autoRenewEnabled: each.auto_renew, ...times }];
      }),
    ),
  };
}

function isInPacks({ packaging }: Pick<RenewedMedication, "packaging">) {
  return packaging === config_medication_packaging_enum.Dose;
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

/** Whether a medication is renewed in packs, as long as there are times of intake for it. */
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

/** Whether its times of intake must still be told. What the pharmacist packs otherwise, beside packs, may stay so. */
export function lacksIntakeTimes(values: PatientAutoRenewFormValues, medication: RenewedMedication) {
  const { auto_renew, packaging } = medication;
  const isPackedOtherwise =
    auto_renew && packaging !== null && !isInPacks(medication) && readChoices(values.patient).wantsSortedInPacks;
  return !isPackedOtherwise && goesIntoPacks(values, medication) && getPackTimes(values, medication).length === 0;
}
