import type { SearchPatientsQuery } from "./PatientSearchSelect.generated";

/** Somebody whom a search found: a patient, or a lead who hasn't become one. */
export interface PatientOption {
  label: string;
  value: SearchPatientsQuery["patients"][number] | NonNullable<SearchPatientsQuery["acquired_patients"]>[number];
}
