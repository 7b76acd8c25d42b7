/*
 * Turns the status of an upload into a coloured tag with a readable label.
 */
import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_upload_status_enum } from "@/schema/generated/enumerations";

/**
 * Each status must have an entry or the type check fails. Both unfinished ones share a colour, as
 * do both cancelled ones.
 */
const types: Record<config_upload_status_enum, TagType> = {
  PENDING: "warning",
  PROCESSING: "warning",
  ACCEPTED: "success",
  REFUSED: "danger",
  ADMIN_CANCELLED: "default",
  CLIENT_CANCELLED: "default",
};

/** What became of a photo that a patient sent. */
export function UploadStatusTag({ status }: { status: config_upload_status_enum }) {
  return <Tag type={types[status]}>{titleCase(status)}</Tag>;
}
