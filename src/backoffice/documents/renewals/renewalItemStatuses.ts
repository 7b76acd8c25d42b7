import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_prescription_renewal_request_item_status_enum } from "@/schema/generated/enumerations";

type Status = config_prescription_renewal_request_item_status_enum;

export const renewalItemStatusColors: Record<Status, TagType> = {
  NOT_SENT: "default",
  IN_PROGRESS: "warning",
  RENEWED: "success",
  REFUSED: "danger",
};

/** In the order in which the work goes on. The list of requests has its own. */
export const renewalItemStatuses = Object.keys(renewalItemStatusColors) as Status[];

/** How many items stand where. */
export function countItems(items: readonly { status: Status }[], status: Status) {
  return items.filter((item) => item.status === status).length;
}
