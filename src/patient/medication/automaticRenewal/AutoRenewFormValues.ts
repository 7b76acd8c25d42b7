import type { IntakeTime } from "@/domain/medication/IntakeTime";
import type { AutoRenewFormDataQuery, auto_renew_patient_fieldsFragment } from "./AutoRenewFormData.generated";
import type { AutoRenewFrequency } from "./AutoRenewFrequency";

/** What a family chooses of automatic renewal. */
export interface AutoRenewFormValues {
  medication: AutoRenewMedicationFormData;
  schedule?: { frequency: AutoRenewFrequency; startDate: Date };
  delivery?: DeliveryValues;
}

export interface DeliveryValues {
  deliveryType: "STANDARD" | "PICK_UP";
  addressId?: number | null;
  lockerId?: string | null;
}

export interface AutoRenewMedicationFormData {
  /** By uid, the account's owner first. People without medication that may be renewed by itself have no entry. */
  autoRenewMedicationByPatient: Record<string, PatientAutoRenewFormValues>;
}

export interface PatientAutoRenewFormValues {
  patient: auto_renew_patient_fieldsFragment;
  wantsSortedInPacks: boolean;
  /** The prefix keeps the form library from taking the numbers for places in a list. */
  medication: Record<`medication:${number}`, MedicationAutoRenewValue>;
}

export interface MedicationAutoRenewValue {
  autoRenewEnabled: boolean;
  intakeTimes?: IntakeTime[];
}

/** What the forms show beside these values. */
export interface AutoRenewExtraData {
  patient: NonNullable<AutoRenewFormDataQuery["patient_by_pk"]>;
  lockers: AutoRenewFormDataQuery["locker"];
}
