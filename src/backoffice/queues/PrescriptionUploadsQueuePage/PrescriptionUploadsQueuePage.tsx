import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { DataTable } from "@/kit/table/DataTable";
import {
  GetPrescriptionUploadsDocument,
  UpdatePrescriptionUploadDocument,
} from "./PrescriptionUploadsQueuePage.generated";
import { getPrescriptionUploadsVariables, prescriptionUploadDefaultFilters } from "./prescriptionUploadFilters";
import { type PrescriptionUploadQueueRow, usePrescriptionUploadColumns } from "./usePrescriptionUploadColumns";

/** Photos of prescriptions, the oldest first, until staff have entered them. */
export function PrescriptionUploadsQueuePage() {
  const { t } = useTranslation("opsManager");
  const runAction = useAsyncAction();
  const [updateUpload] = useMutation(UpdatePrescriptionUploadDocument);
  const { data, table, refetch } = useListQuery(GetPrescriptionUploadsDocument, {
    defaultFilters: prescriptionUploadDefaultFilters,
    limit: 100,
    getVariables: getPrescriptionUploadsVariables,
    getCount: ({ prescription_upload_aggregate }) => prescription_upload_aggregate.aggregate?.count,
  });

  const updatePrescriptionUploadField = (row: PrescriptionUploadQueueRow, columnId: string, value: unknown) => {
    const save = async () => {
      const { upload: _, created_at: __, ...fields } = row;
      const change = { [columnId]: value };
      const { data: answer } = await updateUpload({
        variables: { id: row.id, _set: change },
        optimisticResponse: { update_prescription_upload_by_pk: { ...fields, ...change } },
      });
      if (!answer?.update_prescription_upload_by_pk) fail("The upload wasn't changed");
    };
    return runAction(save, { finally: refetch });
  };

  return (
    <AdminListLayout title={t("prescriptionUploads.title")} pagination={table.pagination}>
      <DataTable
        columns={usePrescriptionUploadColumns()}
        data={data?.prescription_upload ?? []}
        onActionTaken={updatePrescriptionUploadField}
        {...table}
      />
    </AdminListLayout>
  );
}
