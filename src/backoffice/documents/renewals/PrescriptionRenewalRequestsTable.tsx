/*
 * Builds the columns for a list of renewal requests and hands them to DataTable with the rows and
 * the remaining table props. Besides number, patient and day, each request gets one column for
 * each status, with the number of its items that have it. The columns are made by a hook because
 * their headers are translated.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { formatRenewalRequestId } from "@/domain/displayIds";
import { Tag } from "@/kit/feedback/Tag";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { Day } from "@/kit/typography/Day";
import { QueuedClient } from "../../clients/QueuedClient";
import type { renewal_request_rowFragment } from "./PrescriptionRenewalRequestsTable.generated";
import { countItems, renewalItemStatusColors } from "./renewalItemStatuses";

interface PrescriptionRenewalRequestsTableProps extends ListTableProps {
  prescriptionsRenewalRequests: readonly renewal_request_rowFragment[];
}

/** Requests for new prescriptions, and how far each has come. */
export function PrescriptionRenewalRequestsTable({
  prescriptionsRenewalRequests,
  ...table
}: PrescriptionRenewalRequestsTableProps) {
  return <DataTable columns={useRenewalRequestColumns()} data={prescriptionsRenewalRequests} {...table} />;
}

/**
 * The order here is the order of the columns. A status added here also needs a header among the
 * translations and a colour in renewalItemStatusColors.
 */
const statuses = ["NOT_SENT", "IN_PROGRESS", "REFUSED", "RENEWED"] as const;

function useRenewalRequestColumns() {
  const { t } = useTranslation("opsManager");

  // The table gets the same array on each render until the translations change.
  return useMemo(
    (): DataTableColumn<renewal_request_rowFragment>[] => [
      {
        id: "id",
        Header: t("prescriptionRenewalRequests.columns.id"),
        // The link goes by id, while the text shows the formatted seq_id.
        accessor: (row) => (
          <LocalizedLink to="admin-single-prescription-renewal" params={{ id: row.id }}>
            {formatRenewalRequestId(row.seq_id)}
          </LocalizedLink>
        ),
      },
      {
        id: "patient",
        Header: t("prescriptionRenewalRequests.columns.patient"),
        accessor: (row) => <QueuedClient client={row.patient} />,
      },
      {
        id: "created_at",
        Header: t("prescriptionRenewalRequests.columns.created_at"),
        accessor: (row) => <Day of={row.created_at} />,
      },
      ...statuses.map(
        (status): DataTableColumn<renewal_request_rowFragment> => ({
          id: status,
          Header: t(`prescriptionRenewalRequests.columns.status.${status}`),
          accessor: (row) => {
            const count = countItems(row.prescription_renewal_request_items, status);
            // A count of 0 has the default look, so a status colour means that at least one item
            // has that status.
            return <Tag type={count > 0 ? renewalItemStatusColors[status] : "default"}>{count}</Tag>;
          },
        }),
      ),
    ],
    [t],
  );
}
