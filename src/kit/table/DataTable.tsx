import { type ComponentProps, type CSSProperties, createElement, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import type { PaginationProps } from "@/kit/data/usePagination";
import styles from "./DataTable.module.css";
import type { CellProps, ColumnFilterProps, DataTableColumn, OnActionTaken } from "./DataTableColumn";
import { Pagination } from "./Pagination";

interface DataTableProps<Row> {
  columns: DataTableColumn<Row>[];
  /** The rows to show, filtered and paged by the screen's query. */
  data: readonly Row[];
  filters?: ColumnFilter[];
  /** Receives the whole list of filters when somebody changes one of a column. */
  onFilterChanged?: (filters: ColumnFilter[]) => void;
  initialRowStateAccessor?: (row: Row) => { style?: CSSProperties };
  onActionTaken?: OnActionTaken<Row>;
  title?: ReactNode;
  /** At the right of the heading. */
  quickFilters?: ReactNode;
  /** Between the heading and the table. */
  globalFilters?: ReactNode;
  rowProps?: ComponentProps<"tr">;
  loading?: boolean;
  pagination?: PaginationProps;
}

/** A table of one page of rows. It filters and sorts nothing itself: filters are for the screen's query. */
export function DataTable<Row extends object>({
  columns,
  data,
  filters = [],
  onFilterChanged,
  initialRowStateAccessor,
  onActionTaken,
  title,
  quickFilters,
  globalFilters,
  rowProps,
  loading,
  pagination,
}: DataTableProps<Row>) {
  const { t } = useTranslation("common");

  // Entries that belong to no column, such as the page or a global filter, stay in the list.
  const setFilter = (id: string, value: ColumnFilter["value"]) => {
    const isKnown = filters.some((filter) => filter.id === id);
    const changed = { id, value };
    onFilterChanged?.(isKnown ? filters.map((filter) => (filter.id === id ? changed : filter)) : [...filters, changed]);
  };

  return (
    <div className={styles.container}>
      {(title || quickFilters) && (
        <div className={styles.heading}>
          <h2>{title}</h2>
          {quickFilters}
        </div>
      )}
      {globalFilters}
      <div className={styles.scroller}>
        <table className={styles.table} aria-busy={loading}>
          <thead>
            <tr>
              {columns.map((column) => (
                <th key={column.id} scope="col" style={getWidths(column)}>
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
          <tbody>
            {data.map((row, index) => (
              <tr
                key={getRowKey(row, index)}
                {...rowProps}
                style={{ ...rowProps?.style, ...initialRowStateAccessor?.(row).style }}
              >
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
            ))}
            {data.length === 0 && (
              <tr>
                <td colSpan={columns.length} className={styles.empty}>
                  {loading ? t("loading") : t("noResults")}
                </td>
              </tr>
            )}
          </tbody>
        </table>
      </div>
      {pagination && <Pagination {...pagination} />}
    </div>
  );
}

/**
 * Draws what a column gives. Columns are often made anew at each render: as elements of their own type their cells
 * would be taken down every time, and with them the focus and a text half typed.
 */
function Rendered<Props>({ render, ...props }: Props & { render: (props: Props) => ReactNode }) {
  return render(props as Props);
}

function showValue({ value }: { value: ReactNode }) {
  return value;
}

function getValue<Row>(row: Row, { accessor }: DataTableColumn<Row>) {
  return typeof accessor === "function" ? accessor(row) : accessor && row[accessor];
}

/** A row keeps its cells when others come or go above it. */
function getRowKey(row: object, index: number) {
  const { uid, id } = row as { uid?: string; id?: string | number };
  return uid ?? id ?? index;
}

function getWidths<Row>({ minWidth, width, maxWidth }: DataTableColumn<Row>) {
  return { minWidth, width, maxWidth };
}
