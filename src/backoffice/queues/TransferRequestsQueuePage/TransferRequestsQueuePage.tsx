/*
 * Lists the transfer requests and saves what staff change in their cells. A changed cell reaches
 * saveCell with its row, column id and new value; getTransferRequestChange turns these into the
 * fields to write, and saveRequest sends them. The filters take the way through
 * getTransferRequestsVariables into the query. The column ids tie it together, as they name both
 * filters and fields.
 */
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { DataTable } from "@/kit/table/DataTable";
import {
  GetTransferRequestsDocument,
  TransferRequestNowDocument,
  UpdateTransferRequestDocument,
} from "./TransferRequestsQueuePage.generated";
import {
  getTransferRequestChange,
  getTransferRequestsVariables,
  transferRequestDefaultFilters,
} from "./transferRequestRules";
import { type TransferRequestQueueRow, useTransferRequestColumns } from "./useTransferRequestColumns";

/** Prescriptions to get from other pharmacies, the oldest request first. */
export function TransferRequestsQueuePage() {
  const { t } = useTranslation("opsManager");
  const runAction = useAsyncAction();
  // getTransferRequestChange writes these two fields in one change when a reception is chosen,
  // hence the pair under together.
  const saveRequest = useRecordSave({
    update: UpdateTransferRequestDocument,
    now: TransferRequestNowDocument,
    together: [["processing_status", "status"]],
    isShownAtOnce: true,
  });
  const { data, table, refetch } = useListQuery(GetTransferRequestsDocument, {
    defaultFilters: transferRequestDefaultFilters,
    limit: 100,
    getVariables: getTransferRequestsVariables,
    getCount: ({ transfer_request_aggregate }) => transfer_request_aggregate.aggregate?.count,
  });

  // The text from describe is empty unless the status differs from the row's: a tick under "sent"
  // gives "", a reception of TRANSFERRED on a pending request gives the label of COMPLETED.
  const saveCell = (row: TransferRequestQueueRow, columnId: string, value: unknown) =>
    runAction(
      () =>
        saveRequest(row, getTransferRequestChange(columnId, value), {
          // A settled request has left the list.
          describe: ({ status }) =>
            status === row.status ? "" : t(`transferRequests.columns.transferStatus.${status}`),
        }),
      { finally: refetch },
    );

  return (
    <AdminListLayout title={t("transferRequests.title")} pagination={table.pagination}>
      <DataTable
        columns={useTransferRequestColumns()}
        data={data?.transfer_request ?? []}
        onActionTaken={saveCell}
        {...table}
      />
    </AdminListLayout>
  );
}
