/*
 * Shows each insurance card's number next to the one known for the patient, with the photo, and
 * lets staff accept or refuse the card. ComparedNumber marks the differences in the row, and
 * NumbersToCompare repeats both numbers beside the opened photo. Decision saves the outcome itself
 * and then signals through the table's onActionTaken, which PublicInsurancesTable passes on as
 * onDecided so that its parent can load the list again.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { ImagePair } from "@/kit/media/ImagePair";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { DataTable, type ListTableProps } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import { Day } from "@/kit/typography/Day";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import type { config_insurance_status_enum } from "@/schema/generated/enumerations";
import type { public_insurance_set_input } from "@/schema/generated/inputTypes";
import { AcceptRefuseButtons } from "../../clients/AcceptRefuseButtons";
import { ClientLink } from "../../clients/ClientLink";
import {
  type GetPublicInsurancesQuery,
  PublicInsuranceNowDocument,
  UpdatePublicInsuranceDocument,
} from "./PublicInsurancesQueuePage.generated";

type PublicInsuranceQueueRow = GetPublicInsurancesQuery["public_insurance"][number];

/**
 * The Record type demands an entry for each status, so one added to the enum fails to compile
 * until it gets a colour here.
 */
const statusTypes: Record<config_insurance_status_enum, TagType> = {
  ACCEPTED: "success",
  ARCHIVED: "info",
  CANCELLED: "warning",
  PENDING: "default",
  PROCESSING: "info",
  REFUSED: "danger",
};

interface PublicInsurancesTableProps extends ListTableProps {
  loading: boolean;
  publicInsurancesToValidate: readonly PublicInsuranceQueueRow[];
  /** A card was accepted or refused, or may have been. */
  onDecided: () => Promise<unknown>;
}

/**
 * The arguments of onActionTaken are dropped on purpose: the save has already been made in
 * Decision, and the call only says that the list may be out of date.
 */
export function PublicInsurancesTable({ publicInsurancesToValidate, onDecided, ...table }: PublicInsurancesTableProps) {
  return (
    <DataTable
      columns={useInsuranceColumns()}
      data={publicInsurancesToValidate}
      onActionTaken={() => onDecided()}
      {...table}
    />
  );
}

function useInsuranceColumns() {
  const { t } = useTranslation("opsManager");

  return useMemo(
    (): DataTableColumn<PublicInsuranceQueueRow>[] => [
      {
        id: "patient",
        Header: t("publicInsurancesToValidate.columns.patient"),
        accessor: (row) => row.patient && <ClientLink client={{ ...row.patient, last_name: null }} />,
      },
      {
        id: "createdAt",
        Header: t("publicInsurancesToValidate.columns.createdAt"),
        accessor: ({ created_at }) => <Day of={created_at} />,
      },
      {
        id: "status",
        Header: t("publicInsurancesToValidate.columns.status"),
        accessor: (row) => (
          <Tag type={statusTypes[row.status]}>{t(`publicInsurancesToValidate.status.${row.status}`)}</Tag>
        ),
      },
      {
        id: "logipharmNumber",
        Header: t("publicInsurancesToValidate.columns.logipharmNumber"),
        accessor: ({ patient }) => patient?.health_insurance_number,
      },
      {
        id: "patientNumber",
        Header: t("publicInsurancesToValidate.columns.patientNumber"),
        // A missing number is passed as an empty string, because ComparedNumber compares lengths
        // and characters and can't take null.
        accessor: (row) => (
          <ComparedNumber
            number={row.health_insurance_number ?? ""}
            known={row.patient?.health_insurance_number ?? ""}
          />
        ),
      },
      {
        id: "patientUpload",
        Header: t("publicInsurancesToValidate.columns.patientUpload"),
        accessor: (row) => (
          <ImagePair
            leftImage={row.upload?.front_image_url}
            isSingleImageCompact
            caption={<NumbersToCompare insurance={row} />}
          />
        ),
      },
      {
        id: "acceptOrRefuse",
        Header: t("publicInsurancesToValidate.columns.acceptOrRefuse"),
        // The null stands where an edited value would go. Nothing reads it, as the decision has
        // been saved by the time this runs.
        Cell: ({ row: { original }, onActionTaken }) => (
          <Decision insurance={original} onDecided={() => onActionTaken?.(original, "acceptOrRefuse", null)} />
        ),
      },
    ],
    [t],
  );
}

/** The card's number, with what differs from the known one in bold. */
function ComparedNumber({ number, known }: { number: string; known: string }) {
  // Characters are compared place by place, which tells something only if the lengths agree: one
  // digit left out would shift the rest and turn nearly all of it bold. With unequal lengths
  // nothing is drawn.
  if (number.length !== known.length) return null;
  // With number "1234" and known "1254", the places 0, 1 and 3 agree and stay plain, while the 3
  // at place 2 is set in bold.
  return Array.from(number, (character, index) =>
    character === known[index] ? (
      character
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: a character is told by its place
      <strong key={index}>{character}</strong>
    ),
  );
}

/** Beside the opened photo, which covers the row. */
function NumbersToCompare({ insurance }: { insurance: PublicInsuranceQueueRow }) {
  const { t } = useTranslation("opsManager");
  const number = insurance.health_insurance_number ?? "";
  const known = insurance.patient?.health_insurance_number ?? "";
  // ComparedNumber draws nothing for unequal lengths, so in that case the card's number is shown
  // here without marks instead of being left out.
  return (
    <DetailTable>
      <DetailRow title={t("publicInsurancesToValidate.columns.logipharmNumber")}>
        <code>{known}</code>
      </DetailRow>
      <DetailRow title={t("publicInsurancesToValidate.columns.patientNumber")}>
        <code>{number.length === known.length ? <ComparedNumber number={number} known={known} /> : number}</code>
      </DetailRow>
    </DetailTable>
  );
}

interface DecisionProps {
  insurance: PublicInsuranceQueueRow;
  onDecided: () => unknown;
}

/** An accepted card takes the number that the pharmacy's system has. */
function Decision({ insurance, onDecided }: DecisionProps) {
  const { t } = useTranslation("opsManager");
  const { status, patient } = insurance;
  const save = useRecordSave({
    update: UpdatePublicInsuranceDocument,
    now: PublicInsuranceNowDocument,
    // Staff compare the card with the number that the pharmacy's system has.
    together: [["status", "health_insurance_number", "patient", "deleted_at"]],
    incomparable: ["patient"],
  });
  // The callback given to finally runs whether the save succeeds or fails, so the list is fetched
  // again even when somebody else has decided first.
  const decide = (wanted: public_insurance_set_input) =>
    save(insurance, wanted, {
      // The checks go from the strongest change to the weakest. A deleted card counts as replaced,
      // whatever its status. If the status is still the one shown in this row, the patient's
      // current number is given instead; otherwise the new status is named, for instance REFUSED
      // where the row still showed PENDING.
      describe: (now) => {
        if (now.deleted_at) return t("publicInsurancesToValidate.replaced");
        if (now.status === status) return now.patient?.health_insurance_number ?? "";
        return t(`publicInsurancesToValidate.status.${now.status}`);
      },
    }).finally(onDecided);
  // Accepting overwrites the card's number with the patient's known one, while refusing changes
  // the status alone and keeps the number as it was entered.
  const accept = () => decide({ status: "ACCEPTED", health_insurance_number: patient?.health_insurance_number });

  // Only a pending card can be decided; for the other statuses the buttons are disabled.
  return (
    <AcceptRefuseButtons disabled={status !== "PENDING"} accept={accept} refuse={() => decide({ status: "REFUSED" })} />
  );
}
