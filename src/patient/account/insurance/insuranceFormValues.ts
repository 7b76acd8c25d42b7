/*
 * Defines what the insurance form holds and turns stored records into it. One flat shape serves
 * both kinds, and fields that belong to the other kind stay null. newInsurance gives the blanks,
 * and toInsuranceFormValues lays the values of a record over them after __typename has told which
 * kind it is.
 */
import type { FileFieldValue } from "@/kit/data/FileFieldValue";
import type { config_insurance_status_enum } from "@/schema/generated/enumerations";
import { storedDateToExpiry } from "./insuranceExpiry";
import type { HealthCardExtraction } from "./readHealthCard";

export type InsuranceType = "public" | "private";

export interface InsuranceFormValues {
  insuranceType: InsuranceType;
  /** Private only. */
  policyName: string | null;
  healthInsuranceNumber: string | null;
  /** As printed on the public card: "03/27". */
  expirationDate: string | null;
  front: FileFieldValue;
  /** Private only. */
  back: FileFieldValue;
  /** Uids. A public card covers one person. */
  peopleCovered: string[];
  /**
   * Null at the start for a stored record too, since toInsuranceFormValues doesn't fill it.
   */
  aiExtraction: HealthCardExtraction | null;
}

interface Upload {
  front_image_url: string | null;
  back_image_url?: string | null;
}

interface PublicInsuranceRecord {
  __typename: "public_insurance";
  id: number;
  patient_uid: string;
  health_insurance_number: string | null;
  expiration_date: string | null;
  upload: Upload | null;
}

interface PrivateInsuranceRecord {
  __typename: "private_insurance";
  id: number;
  policy_name: string | null;
  upload: Upload | null;
  /**
   * Each person covered has a status of their own; the policy as a whole has none here.
   */
  patient_private_insurances: readonly { patient_uid: string; status: config_insurance_status_enum }[];
}

export type InsuranceRecord = PublicInsuranceRecord | PrivateInsuranceRecord;

/**
 * Narrows the union: after true TypeScript allows the policy's name and people, after false the
 * fields of the public card.
 */
export function isPrivateInsuranceRecord(record: InsuranceRecord): record is PrivateInsuranceRecord {
  return record.__typename === "private_insurance";
}

export function newInsurance(peopleCovered: string[], insuranceType: InsuranceType = "public"): InsuranceFormValues {
  return {
    insuranceType,
    policyName: null,
    healthInsuranceNumber: null,
    expirationDate: null,
    front: null,
    back: null,
    peopleCovered,
    aiExtraction: null,
  };
}

export function toInsuranceFormValues(record: InsuranceRecord): InsuranceFormValues {
  // Wraps a stored url in the object that the photo fields expect; a missing one becomes null, the
  // same as no photo.
  const stored = (url: string | null | undefined) => (url ? { url } : null);
  const front = stored(record.upload?.front_image_url);
  if (isPrivateInsuranceRecord(record)) {
    const people = record.patient_private_insurances.map(({ patient_uid }) => patient_uid);
    const back = stored(record.upload?.back_image_url);
    return { ...newInsurance(people, "private"), policyName: record.policy_name, front, back };
  }
  // A null expiry date stays null through the &&, while 2027-04-01 becomes "03/27". The back keeps
  // its null from newInsurance.
  return {
    ...newInsurance([record.patient_uid]),
    healthInsuranceNumber: record.health_insurance_number,
    expirationDate: record.expiration_date && storedDateToExpiry(record.expiration_date),
    front,
  };
}
