/*
 * Turns a form consultation into the props of ConsultationDetails and reports it as seen. A sight
 * counts only while the page is in front, and once for each value of the news time. The report
 * itself makes the consultation be fetched again, so the last reported time is remembered to keep
 * that from setting off another report.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { useAuth } from "@/core/session/useAuth";
import { useLanguage } from "@/core/translation/useLanguage";
import { usePageEntry } from "@/kit/page/usePageEntry";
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

  const { isParentSession } = useAuth();
  const [isInFront, setIsInFront] = useState(false);
  usePageEntry(
    () => setIsInFront(true),
    () => setIsInFront(false),
  );
  // Undefined means that nothing was reported yet, while null is a consultation without news.
  // Keeping them apart lets the first sight of one without news be reported too. It is a ref
  // because changing it needs no new render.
  const seen = useRef<string | null>(undefined);

  const handleSight = useEffectEvent((news: string | null) => {
    // Staff who look at a patient's pages have seen it for nobody.
    if (isParentSession || seen.current === news) return;
    // Noted before the request goes out, so that a render in the meantime sends no second one. A
    // report that fails is therefore not repeated for the same news while the component stays
    // mounted.
    seen.current = news;
    markAsSeen(consultation.id).catch(reportError);
  });
  // Not `updated_at`, which each sight renews.
  const news = consultation.notification_last_updated_at;
  // Runs when the page comes to the front and when other news arrives while it is there. As an
  // effect event, handleSight sees the latest props and session without being a dependency.
  useEffect(() => {
    if (isInFront) handleSight(news);
  }, [isInFront, news]);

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
