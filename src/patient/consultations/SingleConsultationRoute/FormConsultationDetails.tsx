import { useEffect, useEffectEvent } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { useLanguage } from "@/core/translation/useLanguage";
import { getFormConsultationState } from "../consultationStates";
import { getProgramName } from "../programNames";
import { ConsultationDetails } from "./ConsultationDetails";
import { getFormConsultationSteps } from "./consultationSteps";
import { getLastEvent } from "./getLastEvent";
import {
  type single_form_consultationFragment,
  UpdateFormConsultationLastSeenTimeDocument,
} from "./SingleConsultation.generated";
import { useConsultationChange } from "./useConsultationChange";

export function FormConsultationDetails({ consultation }: { consultation: single_form_consultationFragment }) {
  const language = useLanguage();
  const markAsSeen = useConsultationChange(UpdateFormConsultationLastSeenTimeDocument);
  const state = getFormConsultationState(consultation);

  const handleSight = useEffectEvent(() => void markAsSeen(consultation.id).catch(reportError));
  useEffect(() => handleSight(), [consultation.id]);

  return (
    <ConsultationDetails
      name={getProgramName(consultation.consultation_program, language)}
      patient={consultation.account.patient}
      state={state}
      startedOn={consultation.created_at}
      updated={getLastEvent(consultation)}
      steps={getFormConsultationSteps(state)}
    />
  );
}
