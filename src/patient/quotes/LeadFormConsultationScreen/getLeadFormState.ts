import type { LeadDataQuery } from "./LeadFormConsultationScreen.generated";

export type LeadConsultation = LeadDataQuery["form_consultation"][number];

/** How far a lead is on the way to the questionnaire. */
export function getLeadFormState(consultation: LeadConsultation) {
  const needsCall = consultation.consultation_program?.program === "RX_RENEWAL";
  if (needsCall && !consultation.booking_event_id) return "booking";
  return consultation.form_fill_url ? "ready" : "preparing";
}
