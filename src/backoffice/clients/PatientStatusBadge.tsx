/*
 * Shows a patient's status as a tag: the status picks the tag type from a table, and titleCase
 * turns it into the text.
 */
import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_patient_status_enum } from "@/schema/generated/enumerations";

/**
 * The Record type wants an entry for each status, so one added to the enum fails the type check
 * until it has a colour.
 */
export const patientStatusColors: Record<config_patient_status_enum, TagType> = {
  ANONYMOUS: "default",
  REGISTRATION: "danger",
  ONBOARDING: "warning",
  COMPLETE: "success",
  DEPENDENT: "default",
  DROP: "danger",
  PROSPECT: "info",
  DELETED: "danger",
};

export function PatientStatusBadge({ status }: { status: config_patient_status_enum }) {
  return <Tag type={patientStatusColors[status]}>{titleCase(status)}</Tag>;
}
