import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { joinClasses } from "@/kit/theme/joinClasses";
import { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import { PackagingAndScheduleSelect } from "../../medication/PackagingAndScheduleSelect";
import { RequestedQuantitySelect } from "../../medication/RequestedQuantitySelect";
import { ordersWithoutShipmentFilter } from "../../medication/useMedicationPreferences";
import type { AdminOrder } from "../AdminOrder";
import { getOrderRows, type OrderRow } from "./getOrderRows";
import { LineItemToggle } from "./LineItemToggle";
import { OrderedProduct } from "./OrderedProduct";
import styles from "./OrderLineItemsTable.module.css";
import { QuantityServedInput } from "./QuantityServedInput";
import { useStableRows } from "./useStableRows";

const packagings = Object.values(config_medication_packaging_enum);

/** What the patient and their family asked for, among all that they take. Once a parcel is made it can only be read. */
export function OrderLineItemsTable({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const columns = useLineItemColumns(order.id, {
    hasShipment: order.shipments.length > 0,
    hasInvoice: order.invoices.length > 0,
  });
  // Ticking a box moves nothing.
  const rows = useStableRows(getOrderRows(order));
  return (
    <div className={styles.table}>
      <DataTable title={`${t("lineItems.items")} (${order.line_items.length})`} data={rows} columns={columns} />
    </div>
  );
}

function useLineItemColumns(
  orderId: number,
  { hasShipment, hasInvoice }: { hasShipment: boolean; hasInvoice: boolean },
) {
  const { t } = useTranslation(["adminOrders", "adminCommon"]);

  return useMemo(() => {
    const column = (
      id: string,
      Header: string,
      show: (row: OrderRow, disabled: boolean) => React.ReactNode,
      minWidth?: number,
    ): DataTableColumn<OrderRow> => ({
      id,
      Header,
      minWidth,
      accessor: (row) => {
        const { medication, item } = row;
        const disabled = hasShipment || medication.deleted_at !== null || !item || item.deleted_at !== null;
        return <div className={joinClasses(disabled && styles.disabled)}>{show(row, disabled)}</div>;
      },
    });

    return [
      {
        id: "toggle",
        accessor: (row) => <LineItemToggle orderId={orderId} row={row} disabled={hasShipment} />,
      } satisfies DataTableColumn<OrderRow>,
      column(
        "quantityServed",
        t("adminOrders:lineItems.quantityServed"),
        ({ item }, disabled) =>
          item && <QuantityServedInput id={item.id} value={item.quantity_served} disabled={disabled} />,
      ),
      column(
        "product",
        t("adminOrders:lineItems.product"),
        (row) => <OrderedProduct row={row} showInvoiceWarnings={hasInvoice} />,
        140,
      ),
      column(
        "quantityPreference",
        t("adminCommon:medication.quantityPreference"),
        ({ medication, item }, disabled) => (
          <RequestedQuantitySelect
            medicationId={medication.id}
            orderUpdateFilter={ordersWithoutShipmentFilter}
            value={(item ?? medication).requested_quantity}
            disabled={disabled}
          />
        ),
        134,
      ),
      column(
        "packagingPreference",
        t("adminCommon:medication.packagingPreference"),
        ({ medication }, disabled) => (
          <PackagingAndScheduleSelect
            medicationId={medication.id}
            medication={medication}
            options={packagings}
            orderUpdateFilter={ordersWithoutShipmentFilter}
            disabled={disabled}
            compactButtonSelect
          />
        ),
        159,
      ),
      column("dependentName", t("adminCommon:dependentName"), ({ dependentName }) => dependentName),
    ];
  }, [t, orderId, hasShipment, hasInvoice]);
}
