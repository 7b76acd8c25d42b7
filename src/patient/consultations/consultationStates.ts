/*
 * Reduces the stored fields of a record to one state, by which tags, steps and buttons are chosen.
 * For both kinds of record a cancellation time goes before the status, whatever that says.
 */
import {
  config_empego_follow_up_status_enum as FollowUpStatus,
  config_form_consultation_prescription_status_enum as PrescriptionStatus,
} from "@/schema/generated/enumerations";

export type FormConsultationState = "cancelled" | "review" | "issued" | "notIssued" | "notApplicable";
export type FollowUpState = "cancelled" | "toBeCompleted" | "active" | "completed";

interface FormConsultation {
  cancelled_at: string | null;
  prescription_status: PrescriptionStatus | null;
}

/** Where a consultation stands for its patient. */
export function getFormConsultationState({
  cancelled_at,
  prescription_status,
}: FormConsultation): FormConsultationState {
  if (cancelled_at) return "cancelled";
  switch (prescription_status) {
    case PrescriptionStatus.Issued:
      return "issued";
    case PrescriptionStatus.NotIssued:
      return "notIssued";
    case PrescriptionStatus.NotApplicable:
      return "notApplicable";
    // Null ends up here, and so does a status without a case of its own, such as
    // "READY_FOR_ANALYSIS".
    default:
      return "review";
  }
}

interface FollowUp {
  cancelled_at: string | null;
  status: FollowUpStatus;
}

/**
 * A status that is neither draft nor active counts as completed.
 */
export function getFollowUpState({ cancelled_at, status }: FollowUp): FollowUpState {
  if (cancelled_at) return "cancelled";
  if (status === FollowUpStatus.Draft) return "toBeCompleted";
  return status === FollowUpStatus.Active ? "active" : "completed";
}
