import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { saveChange } from "@/kit/data/saveChange";
import { useListQuery } from "@/kit/data/useListQuery";
import { useReadNow } from "@/kit/data/useReadNow";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { DataTable } from "@/kit/table/DataTable";
import {
  GetTransferRequestsDocument,
  TransferRequestNowDocument,
  type transfer_request_progressFragment,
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
  const [updateRequest] = useMutation(UpdateTransferRequestDocument);
  const readRequest = useReadNow(TransferRequestNowDocument, (answer) => answer.transfer_request_by_pk);
  const { data, table, refetch } = useListQuery(GetTransferRequestsDocument, {
    defaultFilters: transferRequestDefaultFilters,
    limit: 100,
    getVariables: getTransferRequestsVariables,
    getCount: ({ transfer_request_aggregate }) => transfer_request_aggregate.aggregate?.count,
  });

  const updateTransferRequestField = (row: TransferRequestQueueRow, columnId: string, value: unknown) => {
    const save = async () => {
      const transferRequest = getTransferRequestChange(columnId, value);
      const { patient: _, pharmacy: __, created_at: ___, planned_transfer_date: ____, ...begun } = row;
      await saveChange({
        begun,
        wanted: transferRequest,
        together: [["processing_status", "status"]],
        send: async ({ unchanged }) => {
          const { data: answer } = await updateRequest({
            variables: { id: row.id, unchanged, transferRequest },
            optimisticResponse: {
              update_transfer_request: {
                returning: [{ ...begun, ...transferRequest } as transfer_request_progressFragment],
              },
            },
          });
          return answer?.update_transfer_request?.returning[0];
        },
        readAgain: () => readRequest({ id: row.id }),
        // A settled request has left the list.
        describe: (now) =>
          now.status === row.status ? "" : t(`transferRequests.columns.transferStatus.${now.status}`),
      });
    };
    return runAction(save, { finally: refetch });
  };

  return (
    <AdminListLayout title={t("transferRequests.title")} pagination={table.pagination}>
      <DataTable
        columns={useTransferRequestColumns()}
        data={data?.transfer_request ?? []}
        onActionTaken={updateTransferRequestField}
        {...table}
      />
    </AdminListLayout>
  );
}
