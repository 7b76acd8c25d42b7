import { titleCase } from "@/core/utilities/titleCase";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_shipment_status_enum } from "@/schema/generated/enumerations";

type ShipmentStatus = `${config_shipment_status_enum}`;

const shipmentStatusTypes: Record<ShipmentStatus, TagType> = {
  PENDING: "info",
  SHIPPED: "info",
  OUT_FOR_DELIVERY: "info",
  DELIVERED: "success",
  LOST: "danger",
  UNKNOWN: "danger",
  CANCELLED: "default",
};

/** Where a shipment is. Whether it was reported lost is a fact of its own. */
export function ShipmentStatusBadge({ status }: { status: ShipmentStatus }) {
  return <Tag type={shipmentStatusTypes[status]}>{titleCase(status)}</Tag>;
}
