/*
 * Lays out consultations and follow-ups as a table whose calls, note and prescription can be
 * edited in place. The columns turn each row into cells, mostly through components of their own,
 * and edits go through the handler from useUpdateConsultation. Both kinds of row share all
 * columns, so cells that make no sense for a follow-up have to come out empty themselves.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatConsultationId } from "@/domain/displayIds";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { StatusCell } from "@/kit/table/StatusCell";
import { Day } from "@/kit/typography/Day";
import { OriginBadge } from "../clients/OriginBadge";
import { ProgramBadge } from "../clients/ProgramBadge";
import { UrgencyMark } from "../orders/UrgencyMark";
import { AgreementStatusCell } from "./AgreementStatusCell";
import { AppointmentCell } from "./AppointmentCell";
import { ConsultationNoteCell } from "./ConsultationNoteCell";
import { ConsultationPatientCell } from "./ConsultationPatientCell";
import styles from "./consultationCells.module.css";
import { getCallOptions, getPrescriptionOptions } from "./consultationStatuses";
import { getCallUrgency } from "./getCallUrgency";
import { SurveyLinkCell } from "./SurveyLinkCell";
import { type ConsultationRow, useUpdateConsultation } from "./useUpdateConsultation";
import { isWithdrawn, WithdrawnTag } from "./WithdrawnTag";

interface ConsultationsTableProps extends ListTableProps {
  data: readonly ConsultationRow[];
}

/** Consultations and follow-ups, which pharmacists work on in their rows. */
export function ConsultationsTable(props: ConsultationsTableProps) {
  // Data and the list's other props come from the page; this component adds the columns and the
  // handler for edits.
  return <DataTable columns={useConsultationColumns()} onActionTaken={useUpdateConsultation()} {...props} />;
}

/**
 * Used twice, below the patient's name and in the origin column. Without an account, attribution
 * or source there is no badge.
 */
function getOrigin({ account }: ConsultationRow) {
  return account?.attribution?.source && <OriginBadge origin={account.attribution.source} />;
}

function useConsultationColumns() {
  const { t } = useTranslation("adminConsultations");
  const language = useLanguage();

  // The option lists and columns are rebuilt when the texts or the language change, not at each
  // poll, so DataTable otherwise gets the same definitions again. Anything else a column comes to
  // read from outside its row belongs in the dependencies.
  return useMemo((): DataTableColumn<ConsultationRow>[] => {
    const calls = getCallOptions(t);
    const waitingTimes = { high: t("waitingTime.high"), medium: t("waitingTime.medium"), low: t("waitingTime.low") };
    const prescriptions = getPrescriptionOptions(t);
    return [
      {
        id: "seq_id",
        Header: "#",
        // Sequence number 2 reads "C-2"; the page's tests find their rows by this text.
        accessor: (row) => formatConsultationId(row.seq_id),
      },
      {
        id: "patient",
        Header: t("columns.patient"),
        // The origin is repeated here because its own column is meant for wide windows.
        accessor: (row) => (
          <div className={styles.patient}>
            <ConsultationPatientCell account={row.account} />
            <div className={styles.originBelow}>{getOrigin(row)}</div>
          </div>
        ),
        wraps: true,
      },
      { id: "delay", accessor: (row) => <UrgencyMark urgency={getCallUrgency(row)} texts={waitingTimes} /> },
      {
        id: "created_at",
        Header: t("columns.created_at"),
        accessor: ({ created_at }) => <Day of={created_at} />,
      },
      {
        id: "consultation",
        Header: t("columns.consultation"),
        // A row may have no program and then shows nothing. The name is picked by language, from a
        // field such as tag_en for "en".
        accessor: (row) =>
          row.consultation_program && (
            <ProgramBadge
              program={row.consultation_program.program}
              name={row.consultation_program[`tag_${language}`]}
            />
          ),
        wraps: true,
        minWidth: 100,
      },
      {
        id: "origin",
        Header: t("columns.origin"),
        accessor: getOrigin,
        isForWideWindows: true,
      },
      { id: "survey", accessor: (row) => <SurveyLinkCell consultation={row} /> },
      {
        id: "appointment",
        Header: t("columns.appointment"),
        accessor: (row) => <AppointmentCell consultation={row} />,
      },
      {
        id: "contact_status",
        Header: t("columns.calls"),
        accessor: "contact_status",
        // Follow-ups have a call status as well, so the row's type isn't checked here.
        Cell: (cell) => <StatusCell {...cell} options={calls} />,
        wraps: true,
      },
      {
        id: "note",
        Header: t("columns.note"),
        accessor: "note",
        // Not tied to the request's state: staff can go on writing notes after the patient has
        // withdrawn.
        Cell: (cell) => <ConsultationNoteCell {...cell} />,
        minWidth: 180,
      },
      {
        id: "prescription_status",
        Header: t("columns.prescription"),
        accessor: "prescription_status",
        Cell: (cell) => {
          // Checked before the type, so a withdrawn row shows the tag whatever its kind. Returning
          // here also removes the select, so no decision can be made on the request.
          if (isWithdrawn(cell.row.original)) return <WithdrawnTag />;
          // No prescription comes of a follow-up.
          if (cell.row.original.type === "FOLLOW_UP") return null;
          // With a patient, the download stays disabled until the status is "ISSUED"; a row
          // without one gets a working link whatever the status. If the configuration has no
          // address for this agreement, the status stands alone.
          return (
            <AgreementStatusCell {...cell} options={prescriptions} agreement="consultationPrescriptionAgreementUrl" />
          );
        },
        wraps: true,
      },
    ];
  }, [t, language]);
}
