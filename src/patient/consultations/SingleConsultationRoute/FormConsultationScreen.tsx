/*
 * Shows a form consultation as a whole page and reports it as seen when it mounts. State and steps
 * are derived from the record on each render and drawn by ConsultationPage, with the footer passed
 * in as an element.
 */
import { useEffect } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { useLanguage } from "@/core/translation/useLanguage";
import { getFormConsultationState } from "../consultationStates";
import { getProgramName } from "../programNames";
import { ConsultationPage } from "./ConsultationPage";
import { getFormConsultationSteps } from "./consultationSteps";
import { FormConsultationFooter } from "./FormConsultationFooter";
import {
  type single_form_consultationFragment,
  UpdateFormConsultationLastSeenTimeDocument,
} from "./SingleConsultation.generated";
import { useConsultationChange } from "./useConsultationChange";

export function FormConsultationScreen({ consultation }: { consultation: single_form_consultationFragment }) {
  const language = useLanguage();
  const markAsSeen = useConsultationChange(UpdateFormConsultationLastSeenTimeDocument);
  const state = getFormConsultationState(consultation);

  // The empty list keeps this to mounting. The change has the consultation fetched again, so an
  // effect that depended on the record could set itself off over and over.
  useEffect(() => {
    markAsSeen(consultation.id).catch(reportError);
  }, []);

  return (
    <ConsultationPage
      {...consultation}
      name={getProgramName(consultation.consultation_program, language)}
      state={state}
      steps={getFormConsultationSteps(state)}
      footer={<FormConsultationFooter consultation={consultation} />}
    />
  );
}
