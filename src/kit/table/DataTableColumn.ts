import type { ReactNode } from "react";
import type { ColumnFilterValue } from "@/kit/data/ColumnFilter";

export interface DataTableColumn<Row> {
  id: string;
  Header?: ReactNode | (() => ReactNode);
  /** What a cell shows: a field of the row, or anything made of it. */
  accessor?: (keyof Row & string) | ((row: Row) => unknown);
  /** For a cell in which staff change the value. */
  Cell?: (props: CellProps<Row>) => ReactNode;
  /** Draws the control under the header that sets the column's filter. */
  Filter?: (props: ColumnFilterProps) => ReactNode;
  disableFilters?: boolean;
  /** Its texts may go on in another line. Without it a cell stays on one, and takes the room that it needs. */
  wraps?: boolean;
  /** Left out on a laptop, where another cell tells it. */
  isForWideWindows?: boolean;
  minWidth?: number | string;
  width?: number | string;
  maxWidth?: number | string;
}

export type OnActionTaken<Row> = (row: Row, columnId: string, value: unknown) => unknown;

export interface CellProps<Row> {
  // biome-ignore lint/suspicious/noExplicitAny: the column's own accessor gives it, and its own cell reads it.
  value: any;
  row: { original: Row; index: number };
  column: DataTableColumn<Row>;
  /** A cell that edits its value tells the new one here. */
  onActionTaken?: OnActionTaken<Row>;
}

export interface ColumnFilterProps {
  column: {
    id: string;
    Header?: ReactNode | (() => ReactNode);
    filterValue?: ColumnFilterValue;
    setFilter: (value: ColumnFilterValue | undefined) => void;
  };
}
