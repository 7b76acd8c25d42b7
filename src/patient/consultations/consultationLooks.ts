/*
 * Keeps one table of how each state looks: an icon, a line for lists and a tag for the
 * consultation's own page. The Record spans the states of consultations and follow-ups, so a state
 * added to either without a look does not compile. "cancelled" belongs to both kinds and has a
 * single entry.
 */
import type { ComponentType } from "react";
import { CheckCircleIcon, ClockIcon, CloseCircleIcon } from "@/kit/icons/pictures";
import type { TextKey } from "@/translations/textTypes";
import type { FollowUpState, FormConsultationState } from "./consultationStates";
import { ToBeCompletedIcon } from "./ToBeCompletedIcon";

interface ConsultationLook {
  icon: ComponentType;
  /** The line in a list: what happened last. */
  line: { tone: "danger" | "default" | "success"; text: TextKey };
  /** The tag on the consultation's own page, whose steps tell the rest. */
  tag: { type: "danger" | "default" | "info" | "success"; text: TextKey };
}

/**
 * The part before the colon names the translation namespace, so the keys work whatever namespace a
 * component asked useTranslation for.
 */
const lines = "consultations:list.labels";
/**
 * Three parts of the key are shared here and the last one is added per state. "issued" and
 * "notIssued" both end in "completed": their tags differ only in type, and it is the list line
 * that says which it was.
 */
const tags = "consultations:yourConsultation.status";
/**
 * Shared by "review" and "active", which read the same in a list and differ only in the type of
 * their tag. Without `as const` the tone would widen to string, which ConsultationLook does not
 * accept.
 */
const inReview = { tone: "default", text: `${lines}.pharmacistReview` } as const;

/** How a consultation looks to its patient, wherever it is shown. */
export const consultationLooks: Record<FormConsultationState | FollowUpState, ConsultationLook> = {
  cancelled: {
    icon: CloseCircleIcon,
    line: { tone: "danger", text: `${lines}.cancelled` },
    tag: { type: "danger", text: `${tags}.cancelled` },
  },
  toBeCompleted: {
    icon: ToBeCompletedIcon,
    line: { tone: "default", text: `${lines}.toBeCompleted` },
    tag: { type: "info", text: `${tags}.toBeCompleted` },
  },
  review: { icon: ClockIcon, line: inReview, tag: { type: "success", text: `${tags}.inProgress` } },
  active: { icon: ClockIcon, line: inReview, tag: { type: "default", text: `${tags}.inProgress` } },
  issued: {
    icon: CheckCircleIcon,
    line: { tone: "success", text: `${lines}.prescriptionIssued` },
    tag: { type: "success", text: `${tags}.completed` },
  },
  notIssued: {
    icon: CloseCircleIcon,
    line: { tone: "danger", text: `${lines}.noPrescriptionIssued` },
    tag: { type: "danger", text: `${tags}.completed` },
  },
  notApplicable: {
    icon: CloseCircleIcon,
    line: { tone: "danger", text: `${lines}.notApplicable` },
    tag: { type: "success", text: `${tags}.completed` },
  },
  completed: {
    icon: CheckCircleIcon,
    line: { tone: "success", text: `${tags}.completed` },
    tag: { type: "success", text: `${tags}.completed` },
  },
};
