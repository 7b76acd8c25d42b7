/*
 * Describes the columns of the queue: how a cell's content is got from a record, which cells can
 * be edited and which columns can be filtered. The option lists are translated here and reach the
 * cells and filters by closure. All of it is memoised, so the array stays the same until t or the
 * language changes. Ids of editable columns double as field names for saving, and the ids status
 * and done are those the query's filters go by.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { Link } from "react-router-dom";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatName } from "@/core/utilities/formatName";
import { formatPrescriptionUploadId } from "@/domain/displayIds";
import { CheckboxCell } from "@/kit/table/CheckboxCell";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { DropdownColumnFilter } from "@/kit/table/DropdownColumnFilter";
import { StatusCell } from "@/kit/table/StatusCell";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import {
  config_physical_prescription_return_strategy_enum as returnStrategy,
  config_upload_status_enum as uploadStatus,
} from "@/schema/generated/enumerations";
import type { ListSpecimenQuery } from "./ListSpecimen.generated";

export type SpecimenRow = ListSpecimenQuery["prescription_upload"][number];

/**
 * The order of the keys is the order of the choices offered for a call. satisfies checks the
 * colours yet keeps the literal keys, which the cast of Object.keys below relies on.
 */
const callColors = {
  DONE: "success",
  FIRST_ATTEMPT: "warning",
  ISSUE_BOOKING: "danger",
  BOOKING_SENT: "warning",
  BOOKED: "info",
} as const satisfies Record<string, TagType>;

/** Made once for each language, so that a row is drawn again only when its record has changed. */
export function useSpecimenColumns() {
  const { t } = useTranslation("opsManager");
  const language = useLanguage();

  return useMemo((): DataTableColumn<SpecimenRow>[] => {
    const statuses = Object.values(uploadStatus).map((value) => ({
      key: value,
      value,
      text: t(`prescriptionUploads.columns.uploadStatus.${value}`),
    }));
    const strategies = Object.values(returnStrategy).map((value) => ({
      value,
      label: t(`prescriptionUploads.columns.envelopeSubmissionValue.${value}`),
    }));
    // BOOKING_SENT and BOOKED are marked as disabled while ISSUE_BOOKING is not, since only the
    // start of the value is tested.
    const calls = (Object.keys(callColors) as (keyof typeof callColors)[]).map((value) => ({
      value,
      label: t(`prescriptionUploads.columns.contactStatus.${value}`),
      highlight: callColors[value],
      isDisabled: value.startsWith("BOOK"),
    }));
    // exclude_done is the value that adds the condition on done to the query; show_all adds none.
    const doneChoices = [
      { key: "show_all", value: "show_all", text: t("prescriptionUploads.columns.showAll") },
      { key: "exclude_done", value: "exclude_done", text: t("prescriptionUploads.columns.excludeDone") },
    ];

    return [
      {
        id: "id",
        Header: t("prescriptionUploads.columns.id"),
        // The number shown is made from the upload's id, not from the id of the record itself.
        accessor: ({ upload }) => formatPrescriptionUploadId(upload.id),
        width: 60,
      },
      {
        id: "patient",
        Header: t("prescriptionUploads.columns.patient"),
        // A record without a patient gets an empty cell instead of a link.
        accessor: ({ upload: { patient } }) => patient && <Link to="/gallery">{formatName(patient)}</Link>,
      },
      {
        id: "created_at",
        Header: t("prescriptionUploads.columns.created_at"),
        accessor: ({ created_at }) => formatDate(created_at, language),
      },
      {
        id: "status",
        Header: t("prescriptionUploads.columns.status"),
        // The cell shows translated text while the filter's options carry raw enumeration values,
        // so a chosen filter means the same in each language.
        accessor: ({ upload }) => t(`prescriptionUploads.columns.uploadStatus.${upload.status}`),
        Filter: (filter) => <DropdownColumnFilter {...filter} dropdownProps={{ multiple: true, options: statuses }} />,
      },
      {
        id: "contacted",
        Header: t("prescriptionUploads.columns.contacted"),
        accessor: "contacted",
        Cell: (cell) => <CheckboxCell {...cell} />,
      },
      {
        id: "contact_status",
        Header: t("transferRequests.columns.calls"),
        accessor: "contact_status",
        Cell: (cell) => <StatusCell {...cell} options={calls} />,
        width: 160,
      },
      {
        id: "physical_prescription_return_strategy",
        Header: t("prescriptionUploads.columns.envelopeSubmission"),
        accessor: "physical_prescription_return_strategy",
        Cell: (cell) => <StatusCell {...cell} options={strategies} />,
        width: 150,
      },
      {
        id: "done",
        Header: t("prescriptionUploads.columns.done"),
        accessor: "done",
        Cell: (cell) => <CheckboxCell {...cell} />,
        Filter: (filter) => <DropdownColumnFilter {...filter} dropdownProps={{ options: doneChoices }} />,
      },
    ];
  }, [t, language]);
}
