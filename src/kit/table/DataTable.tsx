import { type ReactNode, use, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigationType } from "react-router-dom";
import { useLatest } from "@/core/utilities/useLatest";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import type { PaginationProps } from "@/kit/data/usePagination";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Failure } from "@/kit/feedback/Failure";
import { useIsPainted } from "@/kit/late/useIsPainted";
import { useCalmRows } from "@/kit/lists/useCalmRows";
import { FrameGuardContext } from "@/kit/modals/frameGuard";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./DataTable.module.css";
import type { DataTableColumn, OnActionTaken } from "./DataTableColumn";
import { DataTableHead } from "./DataTableHead";
import { DataTableRow } from "./DataTableRow";
import { Pagination } from "./Pagination";

interface DataTableProps<Row> {
  /** A list that stays the same between renders lets a row be drawn again only when its record has changed. */
  columns: DataTableColumn<Row>[];
  /** The rows to show, filtered and paged by the screen's query. */
  data: readonly Row[];
  filters?: ColumnFilter[];
  /** Receives the whole list of filters when somebody changes one of a column. */
  onFilterChanged?: (filters: ColumnFilter[]) => void;
  onActionTaken?: OnActionTaken<Row>;
  title?: ReactNode;
  /** The rows belong to another page or filter than those asked for. */
  loading?: boolean;
  /** Names what the rows answer, where that changes. While it is the same they keep their places under somebody's hand. */
  about?: string;
  /** There are no rows to show, since asking for them has failed. */
  error?: unknown;
  pagination?: PaginationProps;
  /** There is no such page any more. Called once it is empty: until then somebody's hand may be over what was there. */
  onPageGone?: () => void;
}

/** What `useListQuery` gives the table of its rows. */
export type ListTableProps = Pick<
  DataTableProps<object>,
  "filters" | "onFilterChanged" | "loading" | "about" | "error" | "pagination" | "onPageGone"
>;

/** A table of one page of rows. It filters and sorts nothing itself: filters are for the screen's query. */
export function DataTable<Row extends object>({ error, ...props }: DataTableProps<Row>) {
  if (!error) return <Table {...props} />;
  return (
    <ErrorBoundary>
      <Failure error={error} />
    </ErrorBoundary>
  );
}

function Table<Row extends object>({
  columns,
  data,
  filters = noFilters,
  onFilterChanged,
  onActionTaken,
  title,
  loading,
  about = "",
  pagination,
  onPageGone,
}: Omit<DataTableProps<Row>, "error">) {
  const { t } = useTranslation("common");
  const { scroller, isTooWide } = useIsTooWide();
  const handleFilterChange = useStableHandler(onFilterChanged);
  const calm = useCalmRows(data, about, getRowKey);
  const handleAction = useStableHandler<Parameters<OnActionTaken<Row>>>((row, columnId, value) => {
    calm.noteChange(row, { [columnId]: value });
    return onActionTaken?.(row, columnId, value);
  });
  const rows = useFirstRowsFirst(calm.rows);

  const mayLeavePage = Boolean(onPageGone) && calm.rows.length === 0;
  const leavePage = useEffectEvent(() => onPageGone?.());
  useEffect(() => {
    if (mayLeavePage) leavePage();
  }, [mayLeavePage]);

  return (
    <div className={styles.container}>
      {title && <h2 className={styles.title}>{title}</h2>}
      <div
        ref={scroller}
        className={joinClasses(styles.scroller, isTooWide && styles.tooWide)}
        // Rows still to come keep their room: the page is as long as it will be.
        style={{ paddingBottom: (calm.rows.length - rows.length) * rowHeight }}
      >
        {/* Not on its body, which feels no hand over a row that has left. */}
        <table className={styles.table} aria-busy={loading} {...calm.handEvents}>
          <DataTableHead columns={columns} filters={filters} onFilterChanged={handleFilterChange} />
          <tbody>
            {rows.map((row, index) => (
              <DataTableRow
                key={getRowKey(row) ?? index}
                columns={columns}
                row={row}
                index={index}
                hasLeft={calm.left.has(row)}
                {...calm.writingEvents}
                onActionTaken={handleAction}
              />
            ))}
            {calm.rows.length === 0 && (
              <tr>
                <td colSpan={columns.length} className={styles.empty}>
                  {loading || mayLeavePage ? t("loading") : t("noResults")}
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

const noFilters: ColumnFilter[] = [];

/** The first rows are painted before the others: hundreds take longer to draw than a press may wait for its answer. */
function useFirstRowsFirst<Row>(all: readonly Row[]) {
  const isInDialog = use(FrameGuardContext) !== undefined;
  const isWayBack = useNavigationType() === "POP" && !isInDialog;
  // A panel that opens for the printer has no second step.
  const isPrinted = window.event?.type === "beforeprint";
  if (useIsPainted(isWayBack || isPrinted, all.length > 0)) return all;
  // What is around its table is seen of a dialog first.
  return all.slice(0, isInDialog ? 0 : 6);
}

/** At least so many pixels. */
const rowHeight = 31;

/** A row keeps its cells when others come or go above it. */
function getRowKey(row: object) {
  const { uid, id } = row as { uid?: string; id?: string | number };
  return uid ?? id;
}

/** A function that stays the same and calls the one given last. */
function useStableHandler<Arguments extends unknown[]>(handler: ((...values: Arguments) => unknown) | undefined) {
  const latest = useLatest(handler);
  const [callLatest] = useState(
    () =>
      (...values: Arguments) =>
        latest.current?.(...values),
  );
  return callLatest;
}

/** Whether the table needs more room than its page has. */
function useIsTooWide() {
  const scroller = useRef<HTMLDivElement>(null);
  const [isTooWide, setIsTooWide] = useState(false);

  useLayoutEffect(() => {
    const measure = () => setIsTooWide(table.offsetWidth > frame.clientWidth);
    const frame = scroller.current!;
    const table = frame.querySelector("table")!;
    // Measures once at the start, when the page has its layout anyway.
    const observer = new ResizeObserver(measure);
    observer.observe(frame);
    observer.observe(table);
    return () => observer.disconnect();
  }, []);

  return { scroller, isTooWide };
}
