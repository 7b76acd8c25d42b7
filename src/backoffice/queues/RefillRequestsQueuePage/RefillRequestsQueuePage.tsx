/*
 * Shows the renewal requests that match the chosen statuses, gathered into rows by
 * groupRefillRequests. The status filter sits in the column header, and getRefillRequestsVariables
 * turns it into the query. Each row keeps the ids of its requests, whose number is shown after the
 * patient's name. The page only displays: it passes the table no handler for edits.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { ChoiceFilter } from "@/kit/table/ChoiceFilter";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { config_service_request_status_enum } from "@/schema/generated/enumerations";
import { QueuedClient } from "../../clients/QueuedClient";
import { describeValues } from "../describeValues";
import { getRefillRequestsVariables } from "./getRefillRequestsVariables";
import { groupRefillRequests } from "./groupRefillRequests";
import { GetRefillRequestsDocument, type GetRefillRequestsQuery } from "./RefillRequestsQueuePage.generated";

/**
 * The page opens on pending requests only; clearing the filter lists requests of each status.
 */
const defaultFilters: ColumnFilter[] = [{ id: "status", value: ["PENDING"] }];

/** What patients want renewed, the oldest first. */
export function RefillRequestsQueuePage() {
  const { t } = useTranslation("opsManager");
  const { data, table } = useListQuery(GetRefillRequestsDocument, {
    defaultFilters,
    limit: 100,
    getVariables: getRefillRequestsVariables,
    // The count and the limit of 100 apply to single requests, before grouping, so a page can show
    // fewer rows than the requests it was given.
    getCount: ({ service_request_aggregate }) => service_request_aggregate.aggregate?.count,
  });
  // Grouping is done again only when a new answer arrives, not on each render.
  const rows = useMemo(() => groupRefillRequests(data?.service_request ?? []), [data]);

  return (
    <AdminListLayout title={t("refillRequests.title")} pagination={table.pagination}>
      <DataTable columns={useRefillRequestColumns()} data={rows} {...table} />
    </AdminListLayout>
  );
}

/**
 * A row has the fields of a service request plus the ids of the requests gathered in it.
 */
type RefillRequestQueueRow = GetRefillRequestsQuery["service_request"][number] & { serviceRequestIds: unknown[] };

function useRefillRequestColumns() {
  const { t } = useTranslation("opsManager");
  const language = useLanguage();

  return useMemo((): DataTableColumn<RefillRequestQueueRow>[] => {
    // The same labels serve the cell and the filter's choices, so a status reads alike in both.
    const statuses = describeValues(config_service_request_status_enum, (value) =>
      t(`refillRequests.columns.refillStatus.${value}`),
    );
    return [
      {
        id: "patient",
        Header: t("refillRequests.columns.patient"),
        // The number in brackets is how many requests the row stands for: three ids give "(3)".
        // The non-breaking space keeps it from being parted from the text before it at a line end.
        accessor: (row) => (
          <>
            <QueuedClient client={row.patient} />
            {`\u00a0(${row.serviceRequestIds.length})`}
          </>
        ),
        width: "40%",
      },
      {
        id: "status",
        Header: t("refillRequests.columns.status"),
        accessor: ({ status }) => statuses[status],
        Filter: (filter) => <ChoiceFilter {...filter} multiple choices={statuses} />,
        width: 200,
      },
      {
        id: "created_at",
        Header: t("refillRequests.columns.created_at"),
        accessor: ({ created_at }) => formatDate(created_at, language, "full"),
      },
    ];
  }, [t, language]);
}
