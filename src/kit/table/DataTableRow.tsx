/*
 * Draws one table row by walking the columns: the accessor takes a value from the row, then the
 * column's own Cell or a plain fallback turns it into content. Both run through Rendered as
 * ordinary function calls, and edits leave through onActionTaken.
 */
import { type FocusEvent, memo, type ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./DataTable.module.css";
import type { CellProps, DataTableColumn, OnActionTaken } from "./DataTableColumn";
import { Rendered } from "./Rendered";

interface DataTableRowProps<Row> {
  columns: DataTableColumn<Row>[];
  row: Row;
  index: number;
  /** It is only still there for the others to keep their places. */
  hasLeft: boolean;
  onRowFocus: (row: Row, event: FocusEvent) => void;
  onRowBlur: (event: FocusEvent) => void;
  onActionTaken: OnActionTaken<Row>;
}

function Row<Row>({ columns, row, index, hasLeft, onRowFocus, onRowBlur, onActionTaken }: DataTableRowProps<Row>) {
  // React's focus and blur events bubble, so these handlers also hear the fields inside the cells.
  return (
    <tr inert={hasLeft} onFocus={(event) => onRowFocus(row, event)} onBlur={onRowBlur}>
      {columns.map((column) => (
        <td
          key={column.id}
          className={joinClasses(column.wraps && styles.wraps, column.isForWideWindows && styles.wide)}
        >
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
export const DataTableRow = memo(Row) as typeof Row;

function showValue({ value }: { value: ReactNode }) {
  return value;
}

/**
 * A function accessor is called with the row and a string one is read as a key, so "name" on {
 * name: "A" } gives "A". Without an accessor the value is undefined.
 */
function getValue<Row>(row: Row, { accessor }: DataTableColumn<Row>) {
  return typeof accessor === "function" ? accessor(row) : accessor && row[accessor];
}
