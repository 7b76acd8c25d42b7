import type { GetFormConsultationsQuery } from "./PatientsCarePage.generated";

/** A consultation that renews prescriptions, with the care of its patient. */
export type PatientsCareRow = GetFormConsultationsQuery["form_consultation"][number];
