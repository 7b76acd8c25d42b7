import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import styles from "./AdminOrdersTable.module.css";
import { getUrgency } from "./getUrgency";
import { InvoiceStatusBadge } from "./invoices/InvoiceStatusBadge";
import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";
import { OrderIdentity } from "./OrderIdentity";
import { OrderProgression } from "./OrderProgression";
import { OrderPropertyIcons } from "./OrderPropertyIcons";
import { UrgencyMark } from "./UrgencyMark";

interface AdminOrdersTableProps extends ListTableProps {
  /** In the order to be shown. */
  orders: readonly admin_order_detailsFragment[];
  /** The orders are all this patient's, who needs no naming. */
  patientUid?: string;
}

/** Orders as every list of the staff shows them. */
export function AdminOrdersTable({ orders, patientUid, ...table }: AdminOrdersTableProps) {
  const columns = useOrderColumns({ isOfOnePatient: Boolean(patientUid) });
  return <DataTable columns={columns} data={orders.filter((order) => order.deleted_at === null)} {...table} />;
}

function useOrderColumns({ isOfOnePatient }: { isOfOnePatient: boolean }) {
  const { t } = useTranslation("adminOrders");
  const formatMoney = useMoneyFormatter();

  return useMemo(() => {
    const column = (
      id: string,
      Header: string,
      show: (order: admin_order_detailsFragment) => React.ReactNode,
    ): DataTableColumn<admin_order_detailsFragment> => ({ id, Header, Cell: ({ row }) => show(row.original) });

    return [
      column("id", isOfOnePatient ? t("id") : t("idAndPatient"), (order) => (
        <OrderIdentity order={order} withPatient={!isOfOnePatient} />
      )),
      { ...column("urgency", "", (order) => <UrgencyMark urgency={getUrgency(order)} />), width: "2%" },
      column("arrival", t("arrivalDate"), ({ planned_arrival_date }) => (
        <span className={styles.date}>{planned_arrival_date}</span>
      )),
      column("carrier", t("carrier"), ({ carrier }) => (carrier ? t(`carrierEnum.${carrier}`) : "-")),
      { ...column("properties", "", (order) => <OrderPropertyIcons order={order} />), width: "5%" },
      column("rxTotal", t("invoiceTotalRxAmount"), ({ invoice_total_rx_amount: total }) =>
        total ? formatMoney(total) : "-",
      ),
      column("progression", t("progression"), (order) => <OrderProgression orderDetails={order} />),
      column("invoiceStatus", t("invoiceStatus"), ({ invoice_outdated, invoice_status }) => (
        <InvoiceStatusBadge status={invoice_outdated ? "OUTDATED" : invoice_status} />
      )),
      column("priority", t("priority"), ({ score }) => (score ? score.toFixed(3) : "")),
    ];
  }, [t, formatMoney, isOfOnePatient]);
}
