import type { ComponentType } from "react";
import { useTranslation } from "react-i18next";
import { CheckCircleIcon, ClockIcon, CloseCircleIcon } from "@/kit/icons/pictures";
import { joinClasses } from "@/kit/theme/joinClasses";
import type { TextKey } from "@/translations/textTypes";
import styles from "./ConsultationStatusLabel.module.css";
import type { FollowUpState, FormConsultationState } from "./consultationStates";
import { ToBeCompletedIcon } from "./ToBeCompletedIcon";

interface Label {
  text: TextKey;
  tone: "danger" | "default" | "success";
  icon: ComponentType;
}

const labels: Record<FormConsultationState | FollowUpState, Label> = {
  cancelled: { text: "consultations:list.labels.cancelled", tone: "danger", icon: CloseCircleIcon },
  toBeCompleted: { text: "consultations:list.labels.toBeCompleted", tone: "default", icon: ToBeCompletedIcon },
  review: { text: "consultations:list.labels.pharmacistReview", tone: "default", icon: ClockIcon },
  active: { text: "consultations:list.labels.pharmacistReview", tone: "default", icon: ClockIcon },
  issued: { text: "consultations:list.labels.prescriptionIssued", tone: "success", icon: CheckCircleIcon },
  notIssued: { text: "consultations:list.labels.noPrescriptionIssued", tone: "danger", icon: CloseCircleIcon },
  notApplicable: { text: "consultations:list.labels.notApplicable", tone: "danger", icon: CloseCircleIcon },
  completed: { text: "consultations:yourConsultation.status.completed", tone: "success", icon: CheckCircleIcon },
};

export function ConsultationStatusLabel({ state }: { state: FormConsultationState | FollowUpState }) {
  const { t } = useTranslation("consultations");
  const { text, tone, icon: Icon } = labels[state];
  return (
    <div className={joinClasses(styles.label, styles[tone])}>
      <Icon />
      {t(text)}
    </div>
  );
}
