/*
 * Describes the columns of the upload list: what each shows, how it is edited and how it is
 * filtered from its header. Translated labels are built once and shared between cells and filters,
 * so both name a value alike. The ids tie the columns to the rest of the page: the page saves an
 * edited cell under its column's id, and getPrescriptionUploadsVariables looks filters up by the
 * same ids.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatPrescriptionUploadId } from "@/domain/displayIds";
import { CheckboxCell } from "@/kit/table/CheckboxCell";
import { ChoiceFilter } from "@/kit/table/ChoiceFilter";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { StatusCell } from "@/kit/table/StatusCell";
import {
  config_physical_prescription_return_strategy_enum,
  config_upload_status_enum,
} from "@/schema/generated/enumerations";
import { QueuedClient } from "../../clients/QueuedClient";
import { getContactStatusOptions } from "../contactStatuses";
import { describeValues } from "../describeValues";
import type { GetPrescriptionUploadsQuery } from "./PrescriptionUploadsQueuePage.generated";

export type PrescriptionUploadQueueRow = GetPrescriptionUploadsQuery["prescription_upload"][number];

export function usePrescriptionUploadColumns() {
  const { t } = useTranslation("opsManager");
  const language = useLanguage();

  // The columns are rebuilt only when the translations or the language change, and otherwise stay
  // the same objects between renders.
  return useMemo((): DataTableColumn<PrescriptionUploadQueueRow>[] => {
    const statuses = describeValues(config_upload_status_enum, (value) =>
      t(`prescriptionUploads.columns.uploadStatus.${value}`),
    );
    const strategies = describeValues(config_physical_prescription_return_strategy_enum, (value) =>
      t(`prescriptionUploads.columns.envelopeSubmissionValue.${value}`),
    );
    // StatusCell takes a list of value and label pairs where ChoiceFilter takes an object keyed by
    // value, so the same labels are needed in both shapes.
    const strategyOptions = Object.entries(strategies).map(([value, label]) => ({ value, label }));
    const contactStatuses = getContactStatusOptions(t);
    const showAll = t("prescriptionUploads.columns.showAll");

    return [
      {
        id: "id",
        Header: t("prescriptionUploads.columns.id"),
        accessor: ({ upload }) => formatPrescriptionUploadId(upload.id),
      },
      {
        id: "patient",
        Header: t("prescriptionUploads.columns.patient"),
        // An upload without a patient leaves the cell empty.
        accessor: (row) => row.upload.patient && <QueuedClient client={row.upload.patient} />,
      },
      {
        id: "created_at",
        Header: t("prescriptionUploads.columns.created_at"),
        accessor: ({ created_at }) => formatDate(created_at, language),
      },
      {
        id: "status",
        Header: t("prescriptionUploads.columns.status"),
        // The status belongs to the upload inside the row and not to the row itself. The column
        // therefore has no editing cell: the page would save the value as a field of the row.
        accessor: ({ upload }) => statuses[upload.status],
        Filter: (filter) => <ChoiceFilter {...filter} multiple choices={statuses} />,
      },
      {
        id: "contacted",
        Header: t("prescriptionUploads.columns.contacted"),
        accessor: "contacted",
        Cell: (cell) => <CheckboxCell {...cell} />,
        // The keys are the values that getPrescriptionUploadsVariables checks for. Choosing
        // exclude_contacted keeps rows where contacted is false; show_all is matched by no check
        // and so lifts the restriction.
        Filter: (filter) => (
          <ChoiceFilter
            {...filter}
            choices={{ show_all: showAll, exclude_contacted: t("prescriptionUploads.columns.excludeContacted") }}
          />
        ),
      },
      {
        id: "contact_status",
        Header: t("transferRequests.columns.calls"),
        accessor: "contact_status",
        Cell: (cell) => <StatusCell {...cell} options={contactStatuses} />,
        Filter: (filter) => (
          <ChoiceFilter
            {...filter}
            choices={{ show_all: showAll, exclude_booking_sent: t("prescriptionUploads.columns.excludeBookingSent") }}
          />
        ),
      },
      {
        id: "physical_prescription_return_strategy",
        Header: t("prescriptionUploads.columns.envelopeSubmission"),
        accessor: "physical_prescription_return_strategy",
        Cell: (cell) => <StatusCell {...cell} options={strategyOptions} />,
        // Several strategies can be chosen here and a row matches if it has one of them; choosing
        // none lifts the restriction.
        Filter: (filter) => <ChoiceFilter {...filter} multiple choices={strategies} />,
      },
      {
        id: "physical_prescription_received",
        Header: t("prescriptionUploads.columns.physicalPrescriptionReceived"),
        accessor: "physical_prescription_received",
        Cell: (cell) => <CheckboxCell {...cell} />,
        // This filter works the other way round from its neighbours: received_only keeps the
        // ticked rows, where the exclude choices drop them.
        Filter: (filter) => (
          <ChoiceFilter
            {...filter}
            choices={{
              show_all: t("prescriptionUploads.columns.showAllF"),
              received_only: t("prescriptionUploads.columns.receivedOnly"),
            }}
          />
        ),
      },
      {
        id: "done",
        Header: t("prescriptionUploads.columns.done"),
        accessor: "done",
        // Under the default filter exclude_done, a row ticked here no longer matches once it is
        // saved, so it leaves the list at the next fetch. Choosing show_all brings it back, to be
        // unticked if need be.
        Cell: (cell) => <CheckboxCell {...cell} />,
        Filter: (filter) => (
          <ChoiceFilter
            {...filter}
            choices={{ show_all: showAll, exclude_done: t("prescriptionUploads.columns.excludeDone") }}
          />
        ),
      },
    ];
  }, [t, language]);
}
