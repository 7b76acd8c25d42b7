import { buildConfig } from "@/core/config/buildConfig";
import type { StatusOption } from "@/kit/fields/StatusSelect";
import type { CellProps } from "@/kit/table/DataTableColumn";
import { StatusCell } from "@/kit/table/StatusCell";
import { AgreementDownloadLink } from "./AgreementDownloadLink";
import styles from "./consultationCells.module.css";
import type { AgreementPatient } from "./getAgreementAddress";

interface AgreementStatusCellProps<Row> extends CellProps<Row> {
  options: readonly StatusOption[];
  /** Choosing the current status again takes it away. */
  removableOption?: boolean;
  isDisabled?: boolean;
  /** Which agreement to sign once the status is reached. */
  agreement: keyof typeof buildConfig.adobeSign;
}

/** A status with the agreement that its patient signs once it is "issued". */
export function AgreementStatusCell<Row extends { account: { patient: AgreementPatient | null } | null }>({
  agreement,
  ...cell
}: AgreementStatusCellProps<Row>) {
  const downloadUrl = buildConfig.adobeSign[agreement];
  return (
    <div className={styles.agreement}>
      <StatusCell {...cell} />
      {downloadUrl && (
        <AgreementDownloadLink
          downloadUrl={downloadUrl}
          patient={cell.row.original.account?.patient}
          disabled={cell.value !== "ISSUED"}
        />
      )}
    </div>
  );
}
