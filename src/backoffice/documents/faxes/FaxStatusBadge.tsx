/*
 * Shows the status of a fax as a coloured tag.
 */
import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_fax_status_enum } from "@/schema/generated/enumerations";

/**
 * `Record` over the whole enumeration makes the type check fail when the schema gains a status
 * that has no colour here.
 */
const types: Record<config_fax_status_enum, TagType> = {
  NEW: "info",
  ASSIGNED: "success",
  AI_ASSIGNED: "default",
  NOT_ASSIGNED: "warning",
};

/** Whether somebody has decided to whom the fax belongs. */
export function FaxStatusBadge({ status }: { status: config_fax_status_enum }) {
  return <Tag type={types[status]}>{titleCase(status)}</Tag>;
}
