/*
 * Builds the columns that the shipment reports have in common, as an object from which each report
 * picks by name and adds its own in between. The accessors read only the order and the status, so
 * rows of different queries fit as long as they have these two.
 */
import type { TFunction } from "i18next";
import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import { formatOrderId } from "@/domain/displayIds";
import { Tag } from "@/kit/feedback/Tag";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import type { config_shipment_status_enum } from "@/schema/generated/enumerations";
import { ClientLink } from "../clients/ClientLink";
import { ShipmentStatusBadge } from "../orders/shipments/ShipmentStatusBadge";
import type { shipped_orderFragment } from "./ShippedOrder.generated";

interface ShipmentRow {
  order: shipped_orderFragment | null;
  status: config_shipment_status_enum | null;
}

/**
 * What both lists of shipments show of the order and of the parcel's way. Their tables stand below each other, so every
 * column has its width.
 */
export function getShipmentColumns<Row extends ShipmentRow>(t: TFunction<"adminOrders">) {
  // `satisfies` checks each column yet keeps the four names known to callers that destructure
  // them. The widths here take 16 + 26 + 15 + 12 = 69%, which leaves 31% for a report's own
  // columns.
  const columns = {
    order: {
      id: "order",
      Header: t("orderNumber"),
      // A shipment may have no order, and then the cell has no content.
      accessor: (row) =>
        row.order && (
          <>
            <LocalizedLink to="admin-single-order" params={{ id: formatOrderId(row.order.id) }}>
              {formatOrderId(row.order.id)}
            </LocalizedLink>{" "}
            {isOrderCancelled(row.order) && <Tag type="danger">{t("statuses.CANCELLED")}</Tag>}
          </>
        ),
      width: "16%",
    },
    patient: {
      id: "patient",
      Header: t("client"),
      accessor: (row) => row.order?.patient && <ClientLink client={row.order.patient} />,
      width: "26%",
    },
    status: {
      id: "status",
      Header: t("status"),
      accessor: (row) => row.status && <ShipmentStatusBadge status={row.status} />,
      width: "15%",
    },
    priority: {
      id: "priority",
      Header: t("priority"),
      // A score of 0 is shown as 0.000; only a missing order or score leaves the cell empty.
      accessor: ({ order }) => order?.score?.toFixed(3),
      width: "12%",
    },
  } satisfies Record<string, DataTableColumn<Row>>;
  return columns;
}
