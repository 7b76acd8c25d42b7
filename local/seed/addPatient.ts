/*
 * Adds patient rows and address rows to the seed data, and derives a health insurance number from
 * a patient's row. A patient is added first, because an address copies the patient's uid, name and
 * phone number; the address's id then goes back into the patient's row. The insurance number is
 * worked out apart from this, from a finished row, and is only returned, so the caller has to
 * store it.
 */
import { birthday, moment } from "./days";
import { plainLetters } from "./plainLetters";
import type { Seeds } from "./Seeds";

export interface Patient {
  uid: string;
  id: number;
  first_name: string;
  last_name: string;
  preferred_language: string;
  phone_number: string | null;
  default_address_id: number | null;
  /** Insurer's share of what this patient's medication costs. */
  coverage: number;
  home?: Home;
  [column: string]: unknown;
}

export interface Home {
  street: string;
  city: string;
  postalCode: string;
  region?: string;
}

interface PatientOptions {
  home?: Home;
  coverage?: number;
  /** Days since the sign-up. */
  age?: number;
}

/** A complete patient, but for what `columns` says otherwise. */
export function addPatient(
  seeds: Seeds,
  columns: { uid?: string; first_name: string; last_name: string; [column: string]: unknown },
  { home, coverage = 0, age = 200 }: PatientOptions = {},
): Patient {
  const { random } = seeds;
  // The random defaults are drawn even where `columns` replaces them, as the spread comes last. A
  // fixed uid or phone number therefore does not shift the draws for later rows.
  const row = seeds.add("patient", {
    uid: `patient-${random.uuid().slice(0, 13)}`,
    email: null,
    phone_number: `+1${random.pick(["514", "438", "450", "418"])}555${random.digits(4)}`,
    birthday: birthday(25 + random.below(55), random.below(360)),
    natal_sex: "FEMALE",
    preferred_language: "fr",
    onboarded: true,
    signed_up: true,
    has_accepted_terms_and_conditions: true,
    takes_medication: true,
    has_insurance: coverage > 0,
    communication_preferences: { methods: ["email", "sms"], periods: ["day"] },
    created_at: moment(-age, "15:20"),
    default_address_id: null as number | null,
    ...columns,
  });
  // Without a home the id stays null, or whatever `columns` gave.
  if (home) row.default_address_id = addAddress(seeds, row, home).id;
  // Coverage and home are not among the columns given to `seeds.add`; of the coverage, the row
  // itself records only whether it is above zero.
  return Object.assign(row, { coverage, home }) as unknown as Patient;
}

export function addAddress(
  seeds: Seeds,
  patient: { uid: string; first_name: string; last_name: string; phone_number?: unknown },
  { street, city, postalCode, region = "QC" }: Home,
  columns: Record<string, unknown> = {},
) {
  return seeds.add("address", {
    patient_uid: patient.uid,
    contact_name: `${patient.first_name} ${patient.last_name}`,
    phone_number: patient.phone_number,
    address_line1: street,
    locality: city,
    region,
    postcode: postalCode,
    type: "HOME",
    ...columns,
  });
}

/** The public number is made of the name, the birthday (a woman's month plus 50) and two digits. */
export function createHealthInsuranceNumber(
  patient: Pick<Patient, "first_name" | "last_name"> & Record<string, unknown>,
) {
  const [year = "", month = "", day = ""] = String(patient.birthday).split("-");
  // March becomes 53 for FEMALE and stays 3 otherwise, which the padding below turns into 03.
  const shownMonth = Number(month) + (patient.natal_sex === "FEMALE" ? 50 : 0);
  // A last name with fewer than three letters is filled up with X, so that the part before the
  // year keeps four characters: Li and Anne give LIXA.
  const name = `${plainLetters(patient.last_name).slice(0, 3).padEnd(3, "X")}${plainLetters(patient.first_name)[0]}`;
  return `${name.toUpperCase()}${year.slice(2)}${String(shownMonth).padStart(2, "0")}${day}11`;
}
