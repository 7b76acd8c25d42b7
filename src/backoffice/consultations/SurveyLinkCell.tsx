/*
 * Links a row to the questionnaire or follow-up that staff read in another system. SurveyLinkCell
 * chooses by the type of the row; SurveyLink also stands alone in the renewals table. The
 * addresses join a configured site with an id of the patient or the username of the tenant, and
 * the picture tells how far the patient has come.
 */
import { useTranslation } from "react-i18next";
import { outsideAddresses } from "@/core/outsideAddresses";
import { useTenant } from "@/core/tenant/useTenant";
import { ClipboardCheckIcon, ClipboardIcon, StethoscopeIcon } from "@/kit/icons/pictures";
import { ExternalLink } from "@/kit/links/ExternalLink";
import type { consultation_accountFragment } from "./ConsultationsTable.generated";
import styles from "./consultationCells.module.css";
import { IconLink } from "./IconLink";
import type { ConsultationRow } from "./useUpdateConsultation";

/** The answers of a consultation or follow-up, where staff read them. */
export function SurveyLinkCell({ consultation }: { consultation: ConsultationRow }) {
  const { t } = useTranslation("adminConsultations");
  if (consultation.type === "FORM_CONSULTATION") return <SurveyLink consultation={consultation} />;
  if (consultation.type === "FOLLOW_UP") return <FollowUpLink status={consultation.status} />;
  return t("columns.simpleSurveyNotAvailable");
}

/**
 * Lists just the fields the link needs, so that rows of different queries fit, including those of
 * the renewals.
 */
interface SurveyLinkProps {
  consultation: {
    form_id: string | null;
    form_completed_at: string | null;
    account: consultation_accountFragment | null;
  };
}

/** The questionnaire of a consultation, or until it is filled in, those of its patient. */
export function SurveyLink({ consultation: { form_id, form_completed_at, account } }: SurveyLinkProps) {
  const { t } = useTranslation("adminConsultations");
  const subjectId = account?.leomed_account?.leomed_subject_id;
  // Without a subject or a configured site there is no page to lead to, so the cell stays empty.
  if (!subjectId || !outsideAddresses.leomed) return null;
  const subject = `${outsideAddresses.leomed}/subjects/${subjectId}`;
  // For subject 7 the link ends in /subjects/7/playbook-runs until the form is completed, and
  // then, for form 3, in /subjects/7/forms/3.
  if (!form_completed_at) {
    return <IconLink label={t("columns.notCompleted")} icon={<ClipboardIcon />} href={`${subject}/playbook-runs`} />;
  }
  return <IconLink label={t("columns.completed")} icon={<ClipboardCheckIcon />} href={`${subject}/forms/${form_id}`} />;
}

/** On a laptop the picture stands alone: each state has its own. */
const followUpStates = {
  COMPLETED: { text: "completed", Icon: ClipboardCheckIcon },
  ACTIVE: { text: "awaitingPharmacist", Icon: StethoscopeIcon },
  DRAFT: { text: "notCompleted", Icon: ClipboardIcon },
} as const;

function FollowUpLink({ status }: { status: string | null }) {
  const { t } = useTranslation("adminConsultations");
  const { username } = useTenant().activeTenantConfig.empego;
  const list = status === "DRAFT" ? "planned" : "dashboard";
  // Where this isn't configured, the link gets no path without a host; the picture and text still
  // show.
  const site = outsideAddresses.empego;
  // A null or unknown status has no entry here and shows as DRAFT does.
  const state = followUpStates[status as keyof typeof followUpStates] ?? followUpStates.DRAFT;
  const text = t(`columns.${state.text}`);
  return (
    <ExternalLink
      href={site && `${site}/fr/secure/franchise/${username}/followup/${list}`}
      title={text}
      className={styles.followUpLink}
    >
      <state.Icon />
      <span className={styles.followUpState}>{text}</span>
    </ExternalLink>
  );
}
