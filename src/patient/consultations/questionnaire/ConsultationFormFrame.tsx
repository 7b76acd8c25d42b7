import { useState } from "react";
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
  /** Called once the answers have been sent and that has been recorded. */
  onSubmit: () => void;
}

/** The health questionnaire of a program, which the platform of our partner shows. */
export function ConsultationFormFrame({ programName, onSubmit }: ConsultationFormFrameProps) {
  const { t } = useTranslation("consultations");
  const { formFillUrl, completeForm } = useLatestIncompleteFormConsultation(programName);
  const [hasFailed, setHasFailed] = useState(false);

  const recordAnswers = async () => {
    setHasFailed(false);
    try {
      await completeForm();
      onSubmit();
    } catch (error) {
      reportError(error);
      setHasFailed(true);
    }
  };

  useMessagesFrom(formFillUrl, (data) => {
    if ((data as { leomedFormSubmitted?: unknown } | null)?.leomedFormSubmitted === true) void recordAnswers();
  });

  if (!formFillUrl) return <WaitingForQuestionnaire isPreparing />;
  return (
    <div className={styles.frame}>
      {hasFailed && (
        <div className={styles.notice}>
          <RetryNotice onRetry={recordAnswers}>{t("notRecorded.answers")}</RetryNotice>
        </div>
      )}
      <QuestionnaireFrame id="leomed" src={formFillUrl} />
    </div>
  );
}
