import type { form_consultation_set_input } from "@/schema/generated/inputTypes";

/** What staff change in a row. */
export type ConsultationField = "contact_status" | "note" | "prescription_status";

/** Between these a consultation waits on the pharmacy, which is no news to its patient. */
const quietStatuses: unknown[] = [null, "AWAITING_INFORMATION", "READY_FOR_ANALYSIS"];

/**
 * What a changed cell writes: its own field alone, since a colleague may have changed the others meanwhile. The patient
 * is told that there is news, where there is.
 */
export function getConsultationChange(
  field: ConsultationField,
  before: unknown,
  value: unknown,
): form_consultation_set_input {
  const isQuiet = field === "prescription_status" && quietStatuses.includes(before) && quietStatuses.includes(value);
  return { [field]: value, ...(!isQuiet && { notification_last_updated_at: "now()" }) };
}
