import { config_program_enum } from "@/schema/generated/enumerations";
import type { LeadDataQuery } from "./LeadFormConsultationScreen.generated";

export type LeadConsultation = LeadDataQuery["form_consultation"][number];

/** How far a lead is on the way to the questionnaire. */
export function getLeadFormState(consultation: LeadConsultation) {
  const needsCall = consultation.consultation_program?.program === config_program_enum.RxRenewal;
  if (needsCall && !consultation.booking_event_id) return "booking";
  return consultation.form_fill_url ? "ready" : "preparing";
}
