import { useTranslation } from "react-i18next";
import { IconButton } from "@/kit/buttons/IconButton";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { InputField } from "@/kit/fields/InputField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
import { NoteIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import type { CellProps } from "@/kit/table/DataTableColumn";
import { AccountNotesPanel } from "../notes/AccountNotesPanel";
import styles from "./consultationCells.module.css";

interface NotedRow {
  id: string;
  account: { uid: string } | null;
}

/** The consultation's own note, and those about its patient. */
export function ConsultationNoteCell<Row extends NotedRow>({ value, row, column, onActionTaken }: CellProps<Row>) {
  const { t } = useTranslation(["adminConsultations", "adminOrders"]);
  const { id, account } = row.original;
  const input = useSavedOnLeave({
    name: `note-${id}`,
    saved: value ?? "",
    column: value,
    save: async (text, begun) => onActionTaken?.({ ...row.original, [column.id]: begun }, column.id, text),
  });

  return (
    <div className={styles.note}>
      <InputField
        aria-label={t("columns.note")}
        autoComplete="off"
        title={value ?? undefined}
        className={styles.noteField}
        {...input}
      />
      {account && (
        <Popover
          placement="left"
          width={600}
          aria-label={t("adminOrders:notes")}
          trigger={<IconButton compact label={t("adminOrders:notes")} icon={<NoteIcon />} />}
        >
          <ErrorBoundary>
            <AccountNotesPanel className={styles.notes} accountUid={account.uid} />
          </ErrorBoundary>
        </Popover>
      )}
    </div>
  );
}
