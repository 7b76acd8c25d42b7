import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Loader } from "@/kit/feedback/Loader";
import styles from "./QuestionnaireFrame.module.css";

interface QuestionnaireFrameProps {
  id: string;
  src: string;
}

/** A questionnaire on the platform of a partner. A spinner turns behind it until it has come. */
export function QuestionnaireFrame({ id, src }: QuestionnaireFrameProps) {
  const { t } = useTranslation("consultations");
  const [isLoading, setIsLoading] = useState(true);

  return (
    <div className={styles.frame}>
      {isLoading && <Loader delay={0} padding={24} className={styles.loader} />}
      <iframe id={id} title={t("completeQuestionnaire")} src={src} onLoad={() => setIsLoading(false)} />
    </div>
  );
}
