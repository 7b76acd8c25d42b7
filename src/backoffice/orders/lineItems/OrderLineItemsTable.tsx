/*
 * Shows a family's medications as a table, with a checkbox to put each into the order and cells to
 * edit the line of those that are in it. The component builds the rows from the order and reduces
 * the order's progress to a few plain values, from which the hook below makes the columns. A
 * shipment locks the whole row, checkbox included, while other reasons lock only the cells beside
 * it.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { joinClasses } from "@/kit/theme/joinClasses";
import type { AdminOrder } from "../AdminOrder";
import { getOrderRows, isOrdered, type OrderRow } from "./getOrderRows";
import { LineItemToggle } from "./LineItemToggle";
import { OrderedProduct } from "./OrderedProduct";
import styles from "./OrderLineItemsTable.module.css";
import { PackagingPreference } from "./PackagingPreference";
import { QuantityPreference } from "./QuantityPreference";
import { QuantityServedInput } from "./QuantityServedInput";
import { useStableRows } from "./useStableRows";

/** What the patient and their family asked for, among all that they take. Once a parcel is made it can only be read. */
export function OrderLineItemsTable({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const columns = useLineItemColumns(order.id, {
    hasShipment: order.shipments.length > 0,
    hasInvoice: order.invoices.length > 0,
    isFilled: order.details.renewed_at !== null,
    confirmedAt: order.details.confirmed_at,
  });
  // Ticking a box moves nothing.
  const rows = useStableRows(getOrderRows(order, language));
  return (
    <div className={styles.table}>
      <DataTable title={`${t("lineItems.items")} (${order.line_items.length})`} data={rows} columns={columns} />
    </div>
  );
}

interface OrderProgress {
  hasShipment: boolean;
  hasInvoice: boolean;
  isFilled: boolean;
  confirmedAt: string | null;
}

function useLineItemColumns(orderId: number, { hasShipment, hasInvoice, isFilled, confirmedAt }: OrderProgress) {
  const { t } = useTranslation(["adminOrders", "adminCommon"]);

  // The columns stay the same objects until one of the listed values changes. That works because
  // the progress is taken apart into booleans and a string: the object that holds it is new at
  // each render and would defeat the memo.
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
      wraps: true,
      // Wraps what a cell shows, so that the dimmed look and the disabled flag come from one
      // decision. A row is locked when a parcel exists, when its medication was deleted, or when
      // it isn't in the order.
      accessor: (row) => {
        const disabled = hasShipment || row.medication.deleted_at !== null || !isOrdered(row);
        return <div className={joinClasses(disabled && styles.disabled)}>{show(row, disabled)}</div>;
      },
    });

    return [
      {
        id: "toggle",
        // Looks at the shipment alone. A row that isn't ordered has its other cells locked, yet
        // must still be tickable, or nothing could be added; and a deleted medication can still be
        // taken out.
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
        (row) => (
          <OrderedProduct row={row} showInvoiceWarnings={hasInvoice} isFilled={isFilled} confirmedAt={confirmedAt} />
        ),
        140,
      ),
      column(
        "quantityPreference",
        t("adminCommon:medication.quantityPreference"),
        (row, disabled) => <QuantityPreference row={row} disabled={disabled} />,
        134,
      ),
      column(
        "packagingPreference",
        t("adminCommon:medication.packagingPreference"),
        (row, disabled) => <PackagingPreference row={row} disabled={disabled} />,
        159,
      ),
      column("dependentName", t("adminCommon:dependentName"), ({ dependentName }) => dependentName),
    ];
  }, [t, orderId, hasShipment, hasInvoice, isFilled, confirmedAt]);
}
