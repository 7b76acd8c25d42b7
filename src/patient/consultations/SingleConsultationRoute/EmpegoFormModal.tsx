import { useTranslation } from "react-i18next";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import styles from "./EmpegoFormModal.module.css";

interface EmpegoFormModalProps {
  formUrl: string;
  onClose?: () => void;
}

/** The questionnaire of a follow-up, on the platform that sent it. It tells nobody when it is done: the patient does. */
export function EmpegoFormModal({ formUrl, onClose }: EmpegoFormModalProps) {
  const { t } = useTranslation("consultations");
  return (
    <ProcessModalLayout id="complete-follow-up-form-modal" title={t("completeQuestionnaire")} onClose={onClose}>
      <iframe id="empego" title={t("completeQuestionnaire")} src={formUrl} className={styles.frame} />
    </ProcessModalLayout>
  );
}
