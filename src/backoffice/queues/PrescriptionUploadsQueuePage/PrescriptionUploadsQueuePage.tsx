/*
 * Shows uploaded prescriptions in a table whose cells staff can change in place. The filters start
 * from prescriptionUploadDefaultFilters and become a query through
 * getPrescriptionUploadsVariables, while usePrescriptionUploadColumns says how each field is shown
 * and edited. A changed cell goes to saveCell, which saves it and has the list fetched again.
 */
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { DataTable } from "@/kit/table/DataTable";
import {
  GetPrescriptionUploadsDocument,
  PrescriptionUploadNowDocument,
  UpdatePrescriptionUploadDocument,
} from "./PrescriptionUploadsQueuePage.generated";
import { getPrescriptionUploadsVariables, prescriptionUploadDefaultFilters } from "./prescriptionUploadFilters";
import { type PrescriptionUploadQueueRow, usePrescriptionUploadColumns } from "./usePrescriptionUploadColumns";

/** Photos of prescriptions, the oldest first, until staff have entered them. */
export function PrescriptionUploadsQueuePage() {
  const { t } = useTranslation("opsManager");
  const runAction = useAsyncAction();
  const saveUpload = useRecordSave({
    update: UpdatePrescriptionUploadDocument,
    now: PrescriptionUploadNowDocument,
    isShownAtOnce: true,
  });
  const { data, table, refetch } = useListQuery(GetPrescriptionUploadsDocument, {
    defaultFilters: prescriptionUploadDefaultFilters,
    limit: 100,
    getVariables: getPrescriptionUploadsVariables,
    getCount: ({ prescription_upload_aggregate }) => prescription_upload_aggregate.aggregate?.count,
  });

  // The column's id serves as the name of the field to save, so an editable column must carry the
  // id of its field. Ticking the box in the column "done" saves { done: true }.
  const saveCell = (row: PrescriptionUploadQueueRow, columnId: string, value: unknown) =>
    runAction(() => saveUpload(row, { [columnId]: value }), { finally: refetch });

  return (
    <AdminListLayout title={t("prescriptionUploads.title")} pagination={table.pagination}>
      <DataTable
        columns={usePrescriptionUploadColumns()}
        data={data?.prescription_upload ?? []}
        onActionTaken={saveCell}
        {...table}
      />
    </AdminListLayout>
  );
}
