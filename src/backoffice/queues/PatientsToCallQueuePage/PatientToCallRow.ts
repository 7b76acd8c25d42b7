import type { GetPatientsToCallQuery } from "./PatientsToCallQueuePage.generated";

/** A patient or a lead to telephone. */
export type PatientToCallRow = GetPatientsToCallQuery["patient_and_acquired_patient"][number];
