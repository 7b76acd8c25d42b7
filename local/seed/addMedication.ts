/*
 * Seeds prescribers and medications, and keeps for each medication an object that later orders
 * work on. addPrescribers has to run first, as its ids are matched to names by position.
 * addMedication joins the stored row with its patient, drug and a filled count of 0; addOrder
 * raises that count, and endRenewals turns it into the renewals left.
 */
import type { Drug } from "./addDrugs";
import type { Patient } from "./addPatient";
import { day, moment } from "./days";
import type { Seeds } from "./Seeds";

export interface Medication {
  id: number;
  patient: Patient;
  drug: Drug;
  packaging: unknown;
  schedule: unknown;
  requested_quantity: unknown;
  prescription?: Prescription;
  /** Name with title. */
  prescriber?: string;
  /** Quantity dispensed so far. */
  filled: number;
}

type Prescription = { id: number; renewals: number; external_id: string; prescriber_id: string };

interface MedicationOptions {
  /** False for a medication without prescription. */
  prescription?: Record<string, unknown> | false;
  /** Days since the prescription was written. */
  age?: number;
  /**
   * Any other key becomes a column of the medication and replaces its default.
   */
  [column: string]: unknown;
}

const prescribers = [
  ["1234567", "Isabelle", "Fortin"],
  ["1298431", "Marc-André", "Pelletier"],
  ["2077215", "Nadia", "Benali"],
  ["5501234", "James", "O’Connor"],
  ["8123004", "Chloé", "Lavoie"],
  ["3004410", "Daniel", "Nguyen"],
  ["4099871", "Marie", "Gagnon"],
];

export function addPrescribers(seeds: Seeds): string[] {
  return prescribers.map(([external_id, first_name, last_name]) =>
    String(seeds.add("prescriber", { external_id, first_name, last_name }).id),
  );
}

/** The one who may extend what a doctor prescribed. */
export function pharmacistIdOf(prescriberIds: string[]) {
  // The id is found by the position of the licence, so the ids have to be in the order that
  // addPrescribers answered. Here that is the seventh.
  return prescriberIds[prescribers.findIndex(([licence]) => licence?.startsWith("4"))];
}

export function addMedication(
  seeds: Seeds,
  patient: Patient,
  drug: Drug,
  prescriberIds: string[],
  { prescription = {}, age = 150, ...columns }: MedicationOptions = {},
): Medication {
  const row = seeds.add("medication", {
    patient_uid: patient.uid,
    drug_id: drug.id as number | null,
    drug_equivalence_id: null,
    packaging: "BOTTLE" as unknown,
    schedule: null as unknown,
    requested_quantity: "28_DAYS" as unknown,
    usage: "RECURRING",
    auto_renew: false,
    created_at: moment(-age),
    ...columns,
  });
  const medication: Medication = { ...row, patient, drug, filled: 0 };
  // Leaving the option out gives an empty object, which still adds a prescription; only false
  // skips it.
  if (prescription) {
    const prescriberId = seeds.random.pick(prescriberIds);
    // The position of the drawn id leads back to the name, which the prescription row doesn't
    // hold.
    const [, firstName, lastName] = prescribers[prescriberIds.indexOf(prescriberId)]!;
    medication.prescriber = `Dr. ${firstName} ${lastName}`;
    medication.prescription = seeds.add("prescription", {
      medication_id: row.id,
      patient_uid: patient.uid,
      external_id: `LOGIPHARM#${1_400_000 + row.id * 7}`,
      prescribed_date: day(-age),
      prescribed_quantity: drug.quantity,
      renewals: 11,
      treatment_type: drug.isOverTheCounter ? "NOT_APPLICABLE" : "CHRONIC",
      dosage: drug.dosage,
      prescriber_id: prescriberId,
      created_at: moment(-age),
      verified_at: moment(-age, "16:30"),
      verified_by: "M. Gagnon",
      ...prescription,
    }) as unknown as Prescription;
  }
  return medication;
}

/** Leaves nothing to renew on the prescription. */
export function endRenewals({ prescription, drug, filled }: Medication) {
  // The first fill is no renewal: three fills use up two. For a medication never dispensed this
  // would be -1, so it stops at 0.
  if (prescription) prescription.renewals = Math.max(filled / drug.quantity - 1, 0);
}
