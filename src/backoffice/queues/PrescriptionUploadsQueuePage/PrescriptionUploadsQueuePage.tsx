import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { saveChange } from "@/kit/data/saveChange";
import { useListQuery } from "@/kit/data/useListQuery";
import { useReadNow } from "@/kit/data/useReadNow";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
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
  const [updateUpload] = useMutation(UpdatePrescriptionUploadDocument);
  const readUpload = useReadNow(PrescriptionUploadNowDocument, (answer) => answer.prescription_upload_by_pk);
  const { data, table, refetch } = useListQuery(GetPrescriptionUploadsDocument, {
    defaultFilters: prescriptionUploadDefaultFilters,
    limit: 100,
    getVariables: getPrescriptionUploadsVariables,
    getCount: ({ prescription_upload_aggregate }) => prescription_upload_aggregate.aggregate?.count,
  });

  const updatePrescriptionUploadField = (row: PrescriptionUploadQueueRow, columnId: string, value: unknown) => {
    const save = async () => {
      const { upload: _, created_at: __, ...begun } = row;
      await saveChange({
        begun,
        wanted: { [columnId]: value },
        send: async ({ set, unchanged }) => {
          const { data: answer } = await updateUpload({
            variables: { id: row.id, unchanged, set },
            optimisticResponse: { update_prescription_upload: { returning: [{ ...begun, ...set }] } },
          });
          return answer?.update_prescription_upload?.returning[0];
        },
        readAgain: () => readUpload({ id: row.id }),
      });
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
