import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_shipment_status_enum } from "@/schema/generated/enumerations";

const shipmentStatusTypes: Record<config_shipment_status_enum, TagType> = {
  PENDING: "info",
  SHIPPED: "info",
  OUT_FOR_DELIVERY: "info",
  DELIVERED: "success",
  LOST: "danger",
  UNKNOWN: "danger",
  CANCELLED: "default",
};

/** Where a shipment is. Whether it was reported lost is a fact of its own. */
export function ShipmentStatusBadge({ status }: { status: config_shipment_status_enum }) {
  return <Tag type={shipmentStatusTypes[status]}>{titleCase(status)}</Tag>;
}
