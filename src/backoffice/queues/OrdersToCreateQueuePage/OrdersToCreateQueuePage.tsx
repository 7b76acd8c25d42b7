/*
 * Lists patients without an upcoming order and lets staff record in the table why there is none.
 * Filters go through `getOrdersToCreateVariables` into the query, its rows into the table, and an
 * edited cell comes back through `saveCell`, which saves the one column and has the list fetched
 * again. The ids of the columns tie this together, as they serve as keys for both filtering and
 * saving.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { ChoiceFilter } from "@/kit/table/ChoiceFilter";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { StatusCell } from "@/kit/table/StatusCell";
import { ClientLink } from "../../clients/ClientLink";
import { getOrdersToCreateVariables } from "./getOrdersToCreateVariables";
import {
  GetPatientsWithoutUpcomingOrderDocument,
  type GetPatientsWithoutUpcomingOrderQuery,
  NoOrderReasonNowDocument,
  UpdatePatientNoOrderReasonDocument,
} from "./OrdersToCreateQueuePage.generated";

/**
 * An empty choice adds no condition, so at first patients are listed with a reason or without one.
 */
const defaultFilters: ColumnFilter[] = [{ id: "no_upcoming_order_reason", value: [] }];
/**
 * Each of these needs a translation under `columns.noUpcomingOrderReasons`, as the labels are
 * looked up by value.
 */
const reasons = ["NO_RX", "NO_FUTURE_RX", "NO_CHRONIC_RX", "TRANSFER_OUT"] as const;

/** Patients who have nothing coming: they get an order, or staff say why not. */
export function OrdersToCreateQueuePage() {
  const { t } = useTranslation("adminOrdersToCreate");
  const runAction = useAsyncAction();
  const saveReason = useRecordSave({
    update: UpdatePatientNoOrderReasonDocument,
    now: NoOrderReasonNowDocument,
    isShownAtOnce: true,
  });
  const { data, table, refetch } = useListQuery(GetPatientsWithoutUpcomingOrderDocument, {
    defaultFilters,
    limit: 100,
    getVariables: getOrdersToCreateVariables,
    // Counted by the server, because the rows stop at the limit.
    getCount: ({ patient_aggregate }) => patient_aggregate.aggregate?.count,
  });

  // The column's id becomes the name of the field: "no_upcoming_order_reason" with "NO_RX" saves {
  // no_upcoming_order_reason: "NO_RX" }. An editable column must therefore be named like the field
  // it changes. After the refetch, a patient whose new reason doesn't fit the chosen filter is
  // gone from the list.
  const saveCell = (row: PatientWithoutUpcomingOrderRow, columnId: string, value: unknown) =>
    runAction(() => saveReason(row, { [columnId]: value }), { finally: refetch });

  return (
    <AdminListLayout title={t("title")} pagination={table.pagination}>
      <DataTable columns={usePatientColumns()} data={data?.patient ?? []} onActionTaken={saveCell} {...table} />
    </AdminListLayout>
  );
}

type PatientWithoutUpcomingOrderRow = GetPatientsWithoutUpcomingOrderQuery["patient"][number];

function usePatientColumns() {
  const { t } = useTranslation("adminOrdersToCreate");
  const language = useLanguage();

  // The language is a dependency beside `t`, since the dates are formatted with it.
  return useMemo((): DataTableColumn<PatientWithoutUpcomingOrderRow>[] => {
    // One list serves the cell and the filter, so both offer the same reasons in the same words.
    const options = reasons.map((value) => ({
      value,
      label: t(`columns.noUpcomingOrderReasons.${value}`),
      highlight: "default" as const,
    }));
    return [
      { id: "id", Header: t("columns.patient"), accessor: (row) => <ClientLink client={row} /> },
      {
        id: "orders",
        Header: t("columns.lastOrder"),
        // Only the first order of the row is read, so the query has to put the last one first. A
        // patient without orders gets an empty cell.
        accessor: ({ orders: [last] }) =>
          last?.planned_arrival_date && formatDate(last.planned_arrival_date, language, "full"),
      },
      {
        id: "no_upcoming_order_reason",
        Header: t("columns.noOrderCreationReason"),
        accessor: "no_upcoming_order_reason",
        Cell: (cell) => <StatusCell {...cell} options={options} placeholder="" removableOption />,
        // The filter wants an object instead of a list: each value becomes a key with its label,
        // as in { NO_RX: label }.
        Filter: (filter) => (
          <ChoiceFilter
            {...filter}
            multiple
            choices={Object.fromEntries(options.map(({ value, label }) => [value, label]))}
          />
        ),
        width: "50%",
      },
    ];
  }, [t, language]);
}
