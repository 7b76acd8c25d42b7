import { useTranslation } from "react-i18next";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { QuestionnaireFrame } from "../questionnaire/QuestionnaireFrame";

interface EmpegoFormModalProps {
  formUrl: string;
  onClose?: () => void;
}

/** The questionnaire of a follow-up, on the platform that sent it. It tells nobody when it is done: the patient does. */
export function EmpegoFormModal({ formUrl, onClose }: EmpegoFormModalProps) {
  const { t } = useTranslation("consultations");
  return (
    <ProcessModalLayout id="complete-follow-up-form-modal" title={t("completeQuestionnaire")} onClose={onClose}>
      <QuestionnaireFrame id="empego" src={formUrl} />
    </ProcessModalLayout>
  );
}
