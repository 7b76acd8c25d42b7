/*
 * Builds the columns of the transfer queue: what each cell shows, which cells can be edited and
 * which columns can be filtered. A column's id is more than a key, since the page passes it to
 * getTransferRequestChange as the field to write, and getTransferRequestsVariables looks filters
 * up by it. Requests that still await confirmation get no controls for sending and reception.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { formatTransferRequestId } from "@/domain/displayIds";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { CheckboxCell } from "@/kit/table/CheckboxCell";
import { ChoiceFilter } from "@/kit/table/ChoiceFilter";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { StatusCell } from "@/kit/table/StatusCell";
import { config_transfer_request_status_enum } from "@/schema/generated/enumerations";
import { QueuedClient } from "../../clients/QueuedClient";
import { getContactStatusOptions } from "../contactStatuses";
import { describeValues } from "../describeValues";
import type { GetTransferRequestsQuery } from "./TransferRequestsQueuePage.generated";

/**
 * Taken from the query's result, so a field has to be added to the query before a column can read
 * it.
 */
export type TransferRequestQueueRow = GetTransferRequestsQuery["transfer_request"][number];

export function useTransferRequestColumns() {
  const { t } = useTranslation("opsManager");
  const language = useLanguage();

  // Texts and dates depend on the language, so the columns are built anew when t or language
  // changes. Whatever else a column comes to use from outside the callback must join the
  // dependencies.
  return useMemo((): DataTableColumn<TransferRequestQueueRow>[] => {
    // One record gives both the cell's text and the filter's choices, so the two can't differ.
    const statuses = describeValues(config_transfer_request_status_enum, (value) =>
      t(`transferRequests.columns.transferStatus.${value}`),
    );
    const contactStatuses = getContactStatusOptions(t);
    // The values are written to processing_status as they stand. Choosing either one settles the
    // request, as getTransferRequestChange adds a status to it.
    const receptions = [
      { value: "TRANSFERRED", label: t("transferRequests.columns.processingStatus.TRANSFERRED"), highlight: "success" },
      { value: "NO_RX", label: t("transferRequests.columns.processingStatus.NO_RX"), highlight: "default" },
    ] as const;
    const outcomes = [
      { value: "CREATED", label: t("transferRequests.columns.firstOrderOutcome.CREATED"), highlight: "success" },
      {
        value: "NO_ORDER_NECESSARY",
        label: t("transferRequests.columns.firstOrderOutcome.NO_ORDER_NECESSARY"),
        highlight: "default",
      },
    ] as const;
    // The patient has yet to agree.
    const isAwaiting = ({ status }: TransferRequestQueueRow) => status === "AWAITING_CONFIRMATION";

    return [
      {
        id: "id",
        Header: t("transferRequests.columns.id"),
        // The patient may be null, and the link needs their uid. Without one the cell stays empty.
        accessor: (row) =>
          row.patient && (
            <LocalizedLink to="admin-client-transfers" params={{ uid: row.patient.uid }} hash="menu">
              {formatTransferRequestId(row.id)}
            </LocalizedLink>
          ),
      },
      {
        id: "patient",
        Header: t("transferRequests.columns.patient"),
        accessor: (row) => row.patient && <PatientDetails patient={row.patient} />,
      },
      {
        id: "pharmacy",
        Header: t("transferRequests.columns.pharmacy"),
        accessor: ({ pharmacy }) => (
          <div title={pharmacy?.address ?? undefined}>
            {pharmacy?.name}
            <small>{pharmacy?.phone_number}</small>
          </div>
        ),
      },
      {
        id: "created_at",
        Header: t("transferRequests.columns.created_at"),
        accessor: ({ created_at }) => formatDate(created_at, language),
      },
      {
        id: "planned_transfer_date",
        Header: t("transferRequests.columns.dateOfTransfer"),
        // A request without a planned date shows an empty cell, and formatDate isn't called for
        // it.
        accessor: ({ planned_transfer_date }) => planned_transfer_date && formatDate(planned_transfer_date, language),
      },
      {
        id: "status",
        Header: t("transferRequests.columns.status"),
        accessor: ({ status }) => statuses[status],
        // Several statuses can be chosen at once, which is why the variables compare with _in. The
        // default filter chooses two of them.
        Filter: (filter) => <ChoiceFilter {...filter} multiple choices={statuses} />,
      },
      {
        id: "contact_status",
        Header: t("transferRequests.columns.calls"),
        accessor: "contact_status",
        // BOOKING_SENT and BOOKED come as disabled options: a row can show them, but staff can't
        // pick them.
        Cell: (cell) => <StatusCell {...cell} options={contactStatuses} />,
        wraps: true,
        // A single choice. The variables react to exclude_booking_sent alone; show_all adds no
        // condition and is there so that the unfiltered list has a name of its own.
        Filter: (filter) => (
          <ChoiceFilter
            {...filter}
            choices={{
              show_all: t("transferRequests.columns.showAll"),
              exclude_booking_sent: t("transferRequests.columns.excludeBookingSent"),
            }}
          />
        ),
      },
      {
        id: "sent",
        Header: t("transferRequests.columns.sent"),
        accessor: "sent",
        // For a request in AWAITING_CONFIRMATION this yields false, which React renders as
        // nothing, so it can't be marked as sent.
        Cell: (cell) => !isAwaiting(cell.row.original) && <CheckboxCell {...cell} />,
      },
      {
        id: "processing_status",
        Header: t("transferRequests.columns.reception"),
        accessor: "processing_status",
        // Held back for the same requests as the box before it: a choice here would write
        // COMPLETED or EMPTY over a status that still awaits the patient.
        Cell: (cell) =>
          !isAwaiting(cell.row.original) && (
            <StatusCell {...cell} options={receptions} placeholder={t("transferRequests.columns.selectTransfer")} />
          ),
      },
      {
        id: "first_order_outcome",
        Header: t("transferRequests.columns.order"),
        accessor: "first_order_outcome",
        // Offered for each status, unlike the two columns before it, and writes just its own
        // field, so the request keeps its status.
        Cell: (cell) => <StatusCell {...cell} options={outcomes} />,
      },
    ];
  }, [t, language]);
}

/** Whom to call, and by what the other pharmacy knows them. */
function PatientDetails({ patient }: { patient: NonNullable<TransferRequestQueueRow["patient"]> }) {
  // Either detail may be missing. The dot stands between them only when both are there, so a
  // patient with just a birthday gets no leading separator.
  const { t } = useTranslation("opsManager");
  const { phone_number, birthday } = patient;
  return (
    <>
      <QueuedClient client={patient} />
      <small>
        {phone_number && (
          <span title={t("transferRequests.columns.phoneNumber")}>{formatPhoneNumber(phone_number)}</span>
        )}
        {phone_number && birthday && " · "}
        {birthday && <time title={t("transferRequests.columns.birthdate")}>{birthday}</time>}
      </small>
    </>
  );
}
