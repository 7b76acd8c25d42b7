/*
 * Defines the columns of the renewals table: what each reads from a row, how it shows it and which
 * options its field offers. Some values lie on the consultation itself and others on its
 * patient_care, which can be null; cells for the latter are then disabled through getCareProps.
 * Changed cells end up in useUpdatePatientsCare, which tells by the column id where to save.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { formatConsultationId } from "@/domain/displayIds";
import type { StatusOption } from "@/kit/fields/StatusSelect";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { StatusCell } from "@/kit/table/StatusCell";
import { Day } from "@/kit/typography/Day";
import { AgreementStatusCell } from "../AgreementStatusCell";
import { ConsultationNoteCell } from "../ConsultationNoteCell";
import { ConsultationPatientCell } from "../ConsultationPatientCell";
import { getCallOptions } from "../consultationStatuses";
import { SurveyLink } from "../SurveyLinkCell";
import { isWithdrawn, WithdrawnTag } from "../WithdrawnTag";
import { PathologySelect } from "./PathologySelect";
import type { PatientsCareRow } from "./PatientsCareRow";

export function usePatientsCareColumns() {
  // The first namespace is the default: t("transfer") is looked up in adminPatientsCare, while
  // keys from the other one need the prefix "adminConsultations:".
  const { t } = useTranslation(["adminPatientsCare", "adminConsultations"]);
  // getCallOptions uses keys without a prefix, so it needs a function whose default is
  // adminConsultations.
  const { t: translateCall } = useTranslation("adminConsultations");

  // Keeps the same definitions until a translation function changes. Otherwise each render, such
  // as one after polling, would create new Cell functions, which React takes for other components
  // wherever they are rendered as such, losing the state of a field in use.
  return useMemo((): DataTableColumn<PatientsCareRow>[] => {
    const calls = getCallOptions(translateCall);
    const transfers: StatusOption[] = [
      { value: "PROCESSING", label: t("transferStatus.PROCESSING"), highlight: "warning" },
      { value: "AWAITING_CONFIRMATION", label: t("transferStatus.AWAITING_CONFIRMATION"), highlight: "warning" },
      { value: "COMPLETED", label: t("transferStatus.COMPLETED"), highlight: "success" },
      { value: "EMPTY", label: t("transferStatus.EMPTY"), highlight: "success" },
    ];
    // DROP takes a row out of the default list, which asks for "ongoing". The other three statuses
    // stay in it, and so does a care without any.
    const consultations: StatusOption[] = [
      { value: "APPOINTMENT_MADE", label: t("consultationStatus.APPOINTMENT_MADE"), highlight: "info" },
      { value: "DONE", label: t("consultationStatus.DONE"), highlight: "success" },
      { value: "NO_ANSWER", label: t("consultationStatus.NO_ANSWER"), highlight: "warning" },
      { value: "DROP", label: t("consultationStatus.DROP"), highlight: "danger" },
    ];
    // These are written to the prescription_status of the care, not to that of the consultation,
    // whose options come from getPrescriptionOptions and are more.
    const prescriptions: StatusOption[] = [
      { value: "NOT_APPLICABLE", label: t("prescriptionStatus.NOT_APPLICABLE"), highlight: "success" },
      { value: "ISSUED", label: t("prescriptionStatus.ISSUED"), highlight: "success" },
    ];
    // NONE is a recorded answer, unlike null, which a cell holds while nothing is chosen.
    const labs: StatusOption[] = [
      { value: "ISSUED", label: t("labStatus.ISSUED"), highlight: "success" },
      { value: "NONE", label: t("labStatus.NONE"), highlight: "success" },
      { value: "TODO", label: t("labStatus.TODO"), highlight: "warning" },
    ];
    // Where the pharmacy hasn't taken over the care, there is nothing to record.
    const getCareProps = ({ patient_care }: PatientsCareRow) => ({ removableOption: true, isDisabled: !patient_care });

    // The ids of editable columns are more than keys. useUpdatePatientsCare writes { [columnId]:
    // value }, so "transfer_status" must remain the name of the field in patient_care, and
    // "pathologies", "contact_status" and "note" are matched there by name.
    return [
      {
        id: "seq_id",
        Header: "#",
        // A seq_id of 14 shows as C-14.
        accessor: (row) => formatConsultationId(row.seq_id),
      },
      {
        id: "patient",
        Header: t("adminConsultations:columns.patient"),
        // Columns with nothing to edit, like this one, return what they show straight from the
        // accessor. Editable ones use Cell, which receives the row and the column.
        accessor: (row) => <ConsultationPatientCell account={row.account} />,
      },
      {
        id: "created_at",
        Header: t("adminConsultations:columns.created_at"),
        accessor: ({ created_at }) => <Day of={created_at} />,
      },
      { id: "survey", accessor: (row) => <SurveyLink consultation={row} /> },
      { id: "pathologies", Header: t("pathology"), Cell: (cell) => <PathologySelect {...cell} /> },
      {
        id: "contact_status",
        Header: t("adminConsultations:columns.calls"),
        accessor: "contact_status",
        // Gets no getCareProps: the calls are recorded on the consultation, so they can be changed
        // even where patient_care is null. The same goes for the note.
        Cell: (cell) => <StatusCell {...cell} options={calls} />,
      },
      {
        id: "transfer_status",
        Header: t("transfer"),
        // Gives undefined where there is no care, the case in which getCareProps disables the
        // field.
        accessor: ({ patient_care }) => patient_care?.transfer_status,
        Cell: (cell) => <StatusCell {...cell} {...getCareProps(cell.row.original)} options={transfers} />,
      },
      {
        id: "consultation_status",
        Header: t("consultation"),
        accessor: ({ patient_care }) => patient_care?.consultation_status,
        Cell: (cell) => <StatusCell {...cell} {...getCareProps(cell.row.original)} options={consultations} />,
      },
      {
        id: "prescription_status",
        Header: t("prescription"),
        accessor: ({ patient_care }) => patient_care?.prescription_status,
        // On a withdrawn request a tag takes the place of the field, so no prescription can be
        // recorded. The other cells of the care keep their fields, and checkRequest looks for a
        // withdrawal when one of them is saved.
        Cell: (cell) =>
          isWithdrawn(cell.row.original) ? (
            <WithdrawnTag />
          ) : (
            <AgreementStatusCell
              {...cell}
              {...getCareProps(cell.row.original)}
              options={prescriptions}
              agreement="patientCarePrescriptionAgreementUrl"
            />
          ),
      },
      {
        id: "lab_status",
        Header: t("lab"),
        accessor: ({ patient_care }) => patient_care?.lab_status,
        Cell: (cell) => (
          <AgreementStatusCell
            {...cell}
            {...getCareProps(cell.row.original)}
            options={labs}
            agreement="labAgreementUrl"
          />
        ),
      },
      {
        id: "note",
        Header: t("adminConsultations:columns.note"),
        accessor: "note",
        Cell: (cell) => <ConsultationNoteCell {...cell} />,
      },
    ];
  }, [t, translateCall]);
}
