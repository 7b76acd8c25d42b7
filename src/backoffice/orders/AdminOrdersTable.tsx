/*
 * Turns orders into rows of the shared DataTable. The columns come from a memoised hook, which
 * depends on the translations, the money formatter and whether the orders are all one patient's.
 * The table drops deleted orders and hands its remaining props on to DataTable, so that paging and
 * loading stay with the caller.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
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
  // Only the presence of the uid counts. It filters nothing, so the caller must pass that
  // patient's orders alone.
  const columns = useOrderColumns({ isOfOnePatient: Boolean(patientUid) });
  // Deleted orders go here, after the query, so there can be fewer rows than orders passed in.
  return <DataTable columns={columns} data={orders.filter((order) => order.deleted_at === null)} {...table} />;
}

function useOrderColumns({ isOfOnePatient }: { isOfOnePatient: boolean }) {
  const { t } = useTranslation("adminOrders");
  const formatMoney = useMoneyFormatter();

  // Keeps the same array between renders until an input changes. Whatever else a cell comes to use
  // from this hook must join the dependencies, or the cells go on showing the old value.
  return useMemo((): DataTableColumn<admin_order_detailsFragment>[] => {
    const urgencyTexts = { high: t("urgency.high"), medium: t("urgency.medium"), low: t("urgency.low") };
    return [
      {
        id: "id",
        Header: isOfOnePatient ? t("id") : t("idAndPatient"),
        accessor: (order) => <OrderIdentity order={order} withPatient={!isOfOnePatient} />,
      },
      { id: "urgency", accessor: (order) => <UrgencyMark urgency={getUrgency(order)} texts={urgencyTexts} /> },
      {
        id: "arrival",
        Header: t("arrivalDate"),
        accessor: ({ planned_arrival_date }) => <time>{planned_arrival_date}</time>,
      },
      {
        id: "carrier",
        Header: t("carrier"),
        accessor: ({ carrier }) => (carrier ? t(`carrierEnum.${carrier}`) : "-"),
        // Beside a client's other cards there is less room.
        wraps: isOfOnePatient,
      },
      { id: "properties", accessor: (order) => <OrderPropertyIcons order={order} /> },
      {
        id: "rxTotal",
        Header: t("invoiceTotalRxAmount"),
        // A total of 0 reads "-", just as a missing one does.
        accessor: ({ invoice_total_rx_amount: total }) => (total ? formatMoney(total) : "-"),
      },
      { id: "progression", Header: t("progression"), accessor: (order) => <OrderProgression orderDetails={order} /> },
      {
        id: "invoiceStatus",
        Header: t("invoiceStatus"),
        // Being outdated outranks the status: an invoice that is "PAID" but outdated shows as
        // "OUTDATED".
        accessor: ({ invoice_outdated, invoice_status }) => (
          <InvoiceStatusBadge status={invoice_outdated ? "OUTDATED" : invoice_status} />
        ),
        wraps: !isOfOnePatient,
      },
      { id: "priority", Header: t("priority"), accessor: ({ score }) => (score ? score.toFixed(3) : "") },
    ];
  }, [t, formatMoney, isOfOnePatient]);
}
