import type { FollowUpState, FormConsultationState } from "../consultationStates";

/** The texts of a step: its title, and with "Details" behind it what is said while it is the current one. */
type StepText =
  | "questionaireCompletion"
  | "pharmacistReview"
  | "prescriptionIssuance"
  | "orderConfirmation"
  | "noPrescription"
  | "cancelledByPatient";

export interface ConsultationStep {
  text: StepText;
  details?:
    | "pharmacistReviewDetails"
    | "pharmacistReviewFollowUpDetails"
    | "orderConfirmationDetails"
    | "noPrescriptionDetails"
    | "cancelledByPatientDetails";
  /** For the text that names the program. */
  program?: string;
  accent?: "success" | "danger" | "info";
  isCurrent?: boolean;
  isHalfDone?: boolean;
}

const questionnaire: ConsultationStep = { text: "questionaireCompletion" };
const cancelled: ConsultationStep = {
  text: "cancelledByPatient",
  details: "cancelledByPatientDetails",
  accent: "danger",
  isCurrent: true,
};

/** The way of a consultation to an order. When it does not apply, no step is the current one. */
export function getFormConsultationSteps(state: FormConsultationState): ConsultationStep[] {
  if (state === "cancelled") return [questionnaire, cancelled];
  if (state === "notIssued") {
    return [
      questionnaire,
      { text: "pharmacistReview" },
      { text: "noPrescription", details: "noPrescriptionDetails", accent: "danger", isCurrent: true },
    ];
  }
  return [
    questionnaire,
    {
      text: "pharmacistReview",
      details: "pharmacistReviewDetails",
      accent: "info",
      isCurrent: state === "review",
    },
    { text: "prescriptionIssuance" },
    { text: "orderConfirmation", details: "orderConfirmationDetails", isCurrent: state === "issued" },
  ];
}

export function getFollowUpSteps(state: FollowUpState, program: string): ConsultationStep[] {
  if (state === "cancelled") return [questionnaire, cancelled];
  const isOpen = state === "toBeCompleted";
  return [
    { ...questionnaire, accent: isOpen ? "info" : "success", isCurrent: isOpen, isHalfDone: isOpen },
    {
      text: "pharmacistReview",
      details: "pharmacistReviewFollowUpDetails",
      program,
      accent: state === "active" ? "info" : "success",
      isCurrent: !isOpen,
    },
  ];
}
