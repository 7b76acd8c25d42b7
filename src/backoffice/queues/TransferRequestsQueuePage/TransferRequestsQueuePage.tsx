import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { DataTable } from "@/kit/table/DataTable";
import {
  GetTransferRequestsDocument,
  UpdateTransferRequestDocument,
  type UpdateTransferRequestMutation,
} from "./TransferRequestsQueuePage.generated";
import {
  getTransferRequestChange,
  getTransferRequestsVariables,
  transferRequestDefaultFilters,
} from "./transferRequestRules";
import { type TransferRequestQueueRow, useTransferRequestColumns } from "./useTransferRequestColumns";

type ChangedRequest = NonNullable<UpdateTransferRequestMutation["update_transfer_request"]>["returning"][number];

/** Prescriptions to get from other pharmacies, the oldest request first. */
export function TransferRequestsQueuePage() {
  const { t } = useTranslation("opsManager");
  const runAction = useAsyncAction();
  const [updateRequest] = useMutation(UpdateTransferRequestDocument);
  const { data, table, refetch } = useListQuery(GetTransferRequestsDocument, {
    defaultFilters: transferRequestDefaultFilters,
    limit: 100,
    getVariables: getTransferRequestsVariables,
    getCount: ({ transfer_request_aggregate }) => transfer_request_aggregate.aggregate?.count,
  });

  const updateTransferRequestField = (row: TransferRequestQueueRow, columnId: string, value: unknown) =>
    runAction(async () => {
      const transferRequest = getTransferRequestChange(columnId, value);
      const { id, status, notes, first_order_outcome, sent, processing_status, contact_status } = row;
      const before = { id, status, notes, first_order_outcome, sent, processing_status, contact_status };
      const { data: answer } = await updateRequest({
        variables: { id, transferRequest },
        optimisticResponse: {
          update_transfer_request: { returning: [{ ...before, ...transferRequest } as ChangedRequest] },
        },
      });
      if (!answer?.update_transfer_request?.returning.length) fail("The transfer request wasn't changed");
      await refetch();
    });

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
