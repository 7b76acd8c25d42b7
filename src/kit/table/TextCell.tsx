import { InputField } from "@/kit/fields/InputField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
import type { CellProps } from "./DataTableColumn";
import styles from "./TextCell.module.css";

/** A text that staff write in the table: `Cell: (cell) => <TextCell {...cell} />`. It is saved when they leave it. */
export function TextCell<Row extends { id: string | number }>({ value, row, column, onActionTaken }: CellProps<Row>) {
  const input = useSavedOnLeave({
    name: `${column.id}-${row.original.id}`,
    saved: value ?? "",
    column: value,
    save: async (text, begun) => onActionTaken?.({ ...row.original, [column.id]: begun }, column.id, text),
  });

  return (
    <InputField
      aria-label={String(column.Header)}
      autoComplete="off"
      title={value ?? undefined}
      className={styles.text}
      {...input}
    />
  );
}
