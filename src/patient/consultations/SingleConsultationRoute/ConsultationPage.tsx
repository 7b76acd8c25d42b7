/*
 * Draws a whole consultation page: the frame with title, way back and footer, and in it the
 * header, the status tag, the dates and the timeline. FollowUpScreen and FormConsultationScreen
 * spread their record into the props and add the name, state, steps and footer that they derive
 * from it. The state chooses only the tag and the colour of the icon tile; the timeline goes by
 * the steps alone, so the two can tell different things.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { Tag } from "@/kit/feedback/Tag";
import { tagTypeStyles } from "@/kit/feedback/tagTypeStyles";
import { StethoscopeIcon } from "@/kit/icons/pictures";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { Section } from "@/kit/layout/Section";
import { useDocumentTitle } from "@/kit/layout/useDocumentTitle";
import { joinClasses } from "@/kit/theme/joinClasses";
import type { FollowUpState, FormConsultationState } from "../consultationStates";
import { ConsultationDates } from "./ConsultationDates";
import styles from "./ConsultationPage.module.css";
import { ConsultationTimeline } from "./ConsultationTimeline";
import type { ConsultationStep } from "./consultationSteps";
import { useBackRoute } from "./useBackRoute";

/**
 * The tone colours the tag and the icon tile, the text is the last part of a translation key.
 * States may share a text and differ in tone: "review" and "active" both read "inProgress", one as
 * success and one as default. `as const` keeps the literal types, from which the tag's type and
 * the key are made.
 */
const statusTags = {
  cancelled: { tone: "danger", text: "cancelled" },
  toBeCompleted: { tone: "info", text: "toBeCompleted" },
  review: { tone: "success", text: "inProgress" },
  active: { tone: "default", text: "inProgress" },
  issued: { tone: "success", text: "completed" },
  notIssued: { tone: "danger", text: "completed" },
  notApplicable: { tone: "success", text: "completed" },
  completed: { tone: "success", text: "completed" },
} as const;

interface ConsultationPageProps {
  id: string;
  name: string;
  /**
   * A null patient leaves the paragraph under the name empty.
   */
  account: { patient: PersonName | null };
  /** For the tag. */
  state: FormConsultationState | FollowUpState;
  /**
   * Spelled as in the record, because both screens spread the record into these props.
   */
  created_at: string;
  updated_at: string;
  steps: readonly ConsultationStep[];
  footer: ReactNode;
}

/** What a consultation and a follow-up have in common: whose it is, how it stands and what comes next. */
export function ConsultationPage({
  id,
  name,
  account,
  state,
  created_at,
  updated_at,
  steps,
  footer,
}: ConsultationPageProps) {
  const { t } = useTranslation("consultations");
  const { tone, text } = statusTags[state];
  useDocumentTitle(`${t("common:title")} | ${t("titles.yourConsultation")}`);

  // useBackRoute is a hook although it is called inside the JSX, so an early return must not be
  // put above this one.
  return (
    <ChildPageLayout
      id={`single-consultation-${id}`}
      title={t("titles.yourConsultation")}
      backRoute={useBackRoute()}
      footer={footer}
    >
      <div className={styles.header}>
        <span className={joinClasses(styles.tile, tagTypeStyles[tone])}>
          <StethoscopeIcon width={28} height={28} />
        </span>
        <h1 className={styles.name}>{name}</h1>
        <p>{account.patient && formatName(account.patient)}</p>
      </div>
      <div className={styles.status}>
        <Tag type={tone}>{t(`yourConsultation.status.${text}`)}</Tag>
      </div>
      <Section>
        <ConsultationDates startedOn={created_at} updated={updated_at} />
        <ConsultationTimeline steps={steps} />
      </Section>
    </ChildPageLayout>
  );
}
