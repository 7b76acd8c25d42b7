/*
 * Draws one row in a list of consultations, for form consultations and follow-ups alike. Two
 * exported components each derive a name and a state from their own kind of record and hand them
 * to one private row, which links to the record's page. Both kinds share one route and the link
 * carries just the id, so it doesn't tell that page which kind was pressed.
 */
import type { ReactNode } from "react";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { ListItem } from "@/kit/lists/ListItem";
import { ConsultationStatusLabel } from "./ConsultationStatusLabel";
import type { follow_up_itemFragment, form_consultation_itemFragment } from "./Consultations.generated";
import { getFollowUpState, getFormConsultationState } from "./consultationStates";
import { getFollowUpName, getProgramName } from "./programNames";

/**
 * `useLanguage` is a hook called within the props. That works because it runs at each render, so
 * it must not move behind a condition.
 */
export function FormConsultationListItem({ consultation }: { consultation: form_consultation_itemFragment }) {
  return (
    <ConsultationListItem
      id={consultation.id}
      name={getProgramName(consultation.consultation_program, useLanguage())}
      patient={consultation.account.patient}
    >
      <ConsultationStatusLabel state={getFormConsultationState(consultation)} />
    </ConsultationListItem>
  );
}

export function FollowUpListItem({ followUp }: { followUp: follow_up_itemFragment }) {
  return (
    <ConsultationListItem id={followUp.id} name={getFollowUpName(followUp)} patient={followUp.account.patient}>
      <ConsultationStatusLabel state={getFollowUpState(followUp)} />
    </ConsultationListItem>
  );
}

interface ConsultationListItemProps {
  id: string;
  name: string;
  /**
   * The type allows null because the data does, but the row has no substitute for a missing name:
   * it calls `fail` instead of `formatName`.
   */
  patient: PersonName | null;
  /** The status. */
  children: ReactNode;
}

function ConsultationListItem({ id, name, patient, children }: ConsultationListItemProps) {
  return (
    <ListItem type="localized-link" to="single-consultation" params={{ id }}>
      <span>{name}</span>
      <span>{formatName(patient ?? fail("A patient must have a first name and last name"))}</span>
      {children}
    </ListItem>
  );
}
