import { type ComponentProps, memo, type ReactNode } from "react";
import type { CellProps, DataTableColumn, OnActionTaken } from "./DataTableColumn";
import { Rendered } from "./Rendered";

interface DataTableRowProps<Row> extends ComponentProps<"tr"> {
  columns: DataTableColumn<Row>[];
  row: Row;
  index: number;
  onActionTaken: OnActionTaken<Row>;
}

function Row<Row>({ columns, row, index, onActionTaken, ...attributes }: DataTableRowProps<Row>) {
  return (
    <tr {...attributes}>
      {columns.map((column) => (
        <td key={column.id}>
          <Rendered<CellProps<Row>>
            render={column.Cell ?? showValue}
            value={getValue(row, column)}
            row={{ original: row, index }}
            column={column}
            onActionTaken={onActionTaken}
          />
        </td>
      ))}
    </tr>
  );
}

/** One of a hundred rows: a tick in one of them must not draw the others. */
export const DataTableRow = memo(Row, ({ style: oldStyle, ...before }, { style, ...now }) =>
  [hasSameEntries(before, now), hasSameEntries(oldStyle, style)].every(Boolean),
) as typeof Row;

function hasSameEntries(before: object = {}, now: object = {}) {
  const keys = Object.keys(now) as (keyof typeof now)[];
  return keys.length === Object.keys(before).length && keys.every((key) => Object.is(before[key], now[key]));
}

function showValue({ value }: { value: ReactNode }) {
  return value;
}

function getValue<Row>(row: Row, { accessor }: DataTableColumn<Row>) {
  return typeof accessor === "function" ? accessor(row) : accessor && row[accessor];
}
