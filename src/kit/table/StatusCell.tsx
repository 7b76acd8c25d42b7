import { type StatusOption, StatusSelect } from "@/kit/fields/StatusSelect";
import type { CellProps } from "./DataTableColumn";

interface StatusCellProps<Row> extends CellProps<Row> {
  options: readonly StatusOption[];
  placeholder?: string;
  /** Choosing the current status again takes it away. */
  removableOption?: boolean;
  isDisabled?: boolean;
}

/** A status that staff change in the table: `Cell: (cell) => <StatusCell {...cell} options={statuses} />`. */
export function StatusCell<Row>({ value, row, column, onActionTaken, options, ...selectProps }: StatusCellProps<Row>) {
  return (
    <StatusSelect
      aria-label={String(column.Header)}
      {...selectProps}
      options={options}
      value={options.find((option) => option.value === value) ?? null}
      onChange={(option) => onActionTaken?.(row.original, column.id, option?.value ?? null)}
    />
  );
}
