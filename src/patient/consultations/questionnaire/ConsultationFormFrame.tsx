import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { useMessagesFrom } from "@/kit/data/useMessagesFrom";
import styles from "./ConsultationFormFrame.module.css";
import { QuestionnaireFrame } from "./QuestionnaireFrame";
import { useLatestIncompleteFormConsultation } from "./useLatestIncompleteFormConsultation";
import { WaitingForQuestionnaire } from "./WaitingForQuestionnaire";

interface ConsultationFormFrameProps {
  programName: string;
  /** Called once the answers have been sent: the pharmacy doesn't know of them yet. */
  onAnswered: () => void;
  /** Called once the answers have been sent and that has been recorded. */
  onSubmit: () => void;
}

/** In milliseconds, until the next try. */
const pause = 5_000;

/** The health questionnaire of a program, which the platform of our partner shows. */
export function ConsultationFormFrame({ programName, onAnswered, onSubmit }: ConsultationFormFrameProps) {
  const { t } = useTranslation("consultations");
  const { formFillUrl, completeForm } = useLatestIncompleteFormConsultation(programName);
  const [failures, setFailures] = useState(0);

  const recordAnswers = async () => {
    try {
      await completeForm();
      setFailures(0);
      onSubmit();
    } catch (error) {
      reportError(error);
      setFailures(failures + 1);
    }
  };

  const tryAgain = useEffectEvent(recordAnswers);
  useEffect(() => {
    if (failures === 0) return;
    const timer = setTimeout(() => void tryAgain(), pause);
    return () => clearTimeout(timer);
  }, [failures]);

  useMessagesFrom(formFillUrl, (data) => {
    if ((data as { leomedFormSubmitted?: unknown } | null)?.leomedFormSubmitted !== true) return;
    onAnswered();
    void recordAnswers();
  });

  if (!formFillUrl) return <WaitingForQuestionnaire isPreparing />;
  return (
    <div className={styles.frame}>
      {failures > 0 && (
        <div className={styles.notice}>
          <RetryNotice onRetry={recordAnswers}>{t("notRecorded.answers")}</RetryNotice>
        </div>
      )}
      <QuestionnaireFrame id="leomed" src={formFillUrl} />
    </div>
  );
}
