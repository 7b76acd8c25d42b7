import type { CellProps } from "./DataTableColumn";
import { TableCheckbox } from "./TableCheckbox";

/** A yes or no that staff change in the table: `Cell: (cell) => <CheckboxCell {...cell} />`. */
export function CheckboxCell<Row>({ value, row, column, onActionTaken }: CellProps<Row>) {
  return (
    <TableCheckbox
      checkboxProps={{
        "aria-label": String(column.Header),
        checked: Boolean(value),
        onChange: (_event, { checked }) => onActionTaken?.(row.original, column.id, checked),
      }}
    />
  );
}
