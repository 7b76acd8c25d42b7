/*
 * Draws the body of a consultation's page, without frame or footer: a header with icon, name and
 * patient, then the status tag, then dates and timeline. FollowUpDetails and
 * FormConsultationDetails work out the state, the times and the steps and hand them in. Nothing is
 * fetched here, and the only thing looked up is the tag that belongs to the state.
 */
import { useTranslation } from "react-i18next";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { Tag } from "@/kit/feedback/Tag";
import { IconTile } from "@/kit/icons/IconTile";
import { StethoscopeIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { consultationLooks } from "../consultationLooks";
import type { FollowUpState, FormConsultationState } from "../consultationStates";
import { ConsultationDates } from "./ConsultationDates";
import styles from "./ConsultationDetails.module.css";
import { ConsultationTimeline } from "./ConsultationTimeline";
import type { ConsultationStep } from "./consultationSteps";

interface ConsultationDetailsProps {
  name: string;
  /**
   * With null the paragraph under the name stays in the page, but empty.
   */
  patient: PersonName | null;
  state: FormConsultationState | FollowUpState;
  startedOn: string;
  updated: string;
  steps: readonly ConsultationStep[];
}

/** What a consultation and a follow-up have in common: whose it is, how it stands and what comes next. */
export function ConsultationDetails({ name, patient, state, startedOn, updated, steps }: ConsultationDetailsProps) {
  const { t } = useTranslation("consultations");
  // One tag type colours both the icon tile and the tag, so the two agree. For "notIssued" both
  // are "danger", although the text is the same "completed" that "issued" has.
  const { tag } = consultationLooks[state];

  return (
    <>
      <div className={styles.header}>
        <IconTile type={tag.type} className={styles.tile}>
          <StethoscopeIcon />
        </IconTile>
        <h1 className={styles.name}>{name}</h1>
        <p>{patient && formatName(patient)}</p>
      </div>
      <div className={styles.status}>
        <Tag type={tag.type}>{t(tag.text)}</Tag>
      </div>
      <Section>
        <ConsultationDates startedOn={startedOn} updated={updated} />
        <ConsultationTimeline steps={steps} />
      </Section>
    </>
  );
}
