/*
 * Shows a state as an icon and a translated line: the state is the key into `consultationLooks`,
 * whose entry gives the icon, the text's key and the tone that picks a CSS class.
 */
import { useTranslation } from "react-i18next";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ConsultationStatusLabel.module.css";
import { consultationLooks } from "./consultationLooks";
import type { FollowUpState, FormConsultationState } from "./consultationStates";

export function ConsultationStatusLabel({ state }: { state: FormConsultationState | FollowUpState }) {
  const { t } = useTranslation("consultations");
  // JSX takes a lower-case tag for an HTML element, hence the capital in `Icon`.
  const { icon: Icon, line } = consultationLooks[state];
  return (
    <div className={joinClasses(styles.label, styles[line.tone])}>
      <Icon />
      {t(line.text)}
    </div>
  );
}
