/*
 * Shows a transfer status as a coloured tag, with its text made from the enum value:
 * ADMIN_CANCELLED reads "Admin Cancelled".
 */
import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_transfer_request_status_enum } from "@/schema/generated/enumerations";

/**
 * Being a Record over the enum, it won't compile while a status lacks its colour.
 */
const types: Record<config_transfer_request_status_enum, TagType> = {
  ADMIN_CANCELLED: "default",
  AWAITING_CONFIRMATION: "warning",
  CLIENT_CANCELLED: "default",
  COMPLETED: "success",
  EMPTY: "danger",
  PENDING: "warning",
  PROCESSING: "default",
  REFUSED: "danger",
};

export function TransferStatusTag({ status }: { status: config_transfer_request_status_enum }) {
  return <Tag type={types[status]}>{titleCase(status)}</Tag>;
}
