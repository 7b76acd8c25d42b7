import { createElement, memo } from "react";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import styles from "./DataTable.module.css";
import type { ColumnFilterProps, DataTableColumn } from "./DataTableColumn";
import { Rendered } from "./Rendered";

interface DataTableHeadProps {
  // biome-ignore lint/suspicious/noExplicitAny: the head reads no row
  columns: DataTableColumn<any>[];
  filters: ColumnFilter[];
  onFilterChanged: (filters: ColumnFilter[]) => void;
}

/** The names of the columns, each with the control that filters by it. */
export const DataTableHead = memo(({ columns, filters, onFilterChanged }: DataTableHeadProps) => {
  // Entries that belong to no column, such as the page or a global filter, stay in the list.
  const setFilter = (id: string, value: ColumnFilter["value"]) => {
    const isKnown = filters.some((filter) => filter.id === id);
    const changed = { id, value };
    onFilterChanged(isKnown ? filters.map((filter) => (filter.id === id ? changed : filter)) : [...filters, changed]);
  };

  return (
    <thead>
      <tr>
        {columns.map((column) => (
          <th
            key={column.id}
            scope="col"
            className={column.isForWideWindows ? styles.wide : undefined}
            style={getWidths(column)}
          >
            {typeof column.Header === "function" ? createElement(column.Header) : column.Header}
            {column.Filter && column.accessor && !column.disableFilters && (
              <Rendered<ColumnFilterProps>
                render={column.Filter}
                column={{
                  id: column.id,
                  Header: column.Header,
                  filterValue: filters.find((filter) => filter.id === column.id)?.value,
                  setFilter: (value) => setFilter(column.id, value),
                }}
              />
            )}
          </th>
        ))}
      </tr>
    </thead>
  );
});

/** A table takes room from its columns as it likes, unless they say the least they need. */
function getWidths({ width, minWidth = typeof width === "number" ? width : undefined, maxWidth }: Widths) {
  return { minWidth, width, maxWidth };
}

type Widths = Pick<DataTableColumn<unknown>, "minWidth" | "width" | "maxWidth">;
