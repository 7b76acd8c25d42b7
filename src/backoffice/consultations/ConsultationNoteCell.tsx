/*
 * Pairs the note stored on the row with a button for the notes kept on the account. The two don't
 * share data: the text cell takes the table's cell props, the panel just the account's uid.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "@/kit/buttons/IconButton";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { NoteIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import type { CellProps } from "@/kit/table/DataTableColumn";
import { TextCell } from "@/kit/table/TextCell";
import { AccountNotesPanel } from "../notes/AccountNotesPanel";
import styles from "./consultationCells.module.css";

/**
 * The least a row must have for this cell, so that more than one kind of list can use it.
 */
interface NotedRow {
  id: string;
  account: { uid: string } | null;
}

/** The consultation's own note, and those about its patient. */
export function ConsultationNoteCell<Row extends NotedRow>(cell: CellProps<Row>) {
  const { t } = useTranslation("adminOrders");
  // Without an account there is nobody to look up notes for, and the text cell stands alone.
  const { account } = cell.row.original;

  return (
    <div className={styles.note}>
      <TextCell {...cell} />
      {account && (
        <Popover
          placement="left"
          width={600}
          aria-label={t("notes")}
          trigger={<IconButton compact label={t("notes")} icon={<NoteIcon />} />}
        >
          <ErrorBoundary>
            <AccountNotesPanel className={styles.notes} accountUid={account.uid} />
          </ErrorBoundary>
        </Popover>
      )}
    </div>
  );
}
