import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useQuery } from "@apollo/client/react";
import { useEffect, useEffectEvent } from "react";
import { useLocation } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import type { ColumnFilter } from "./ColumnFilter";
import { useLastAnswer } from "./useLastAnswer";
import { usePagination } from "./usePagination";
import { useUrlFilters } from "./useUrlFilters";

type PageVariables = { limit: number; offset: number };

interface ListQueryOptions<Data, Variables> {
  /** What the list shows at its bare address. Name every filter; one of several values has a list. */
  defaultFilters?: ColumnFilter[];
  /** Rows a page. */
  limit?: number;
  /** The query's variables beside `limit` and `offset`, for the filters that the address holds. */
  getVariables?: (filters: ColumnFilter[]) => Omit<Variables, keyof PageVariables>;
  /** How many rows there are on all pages. */
  getCount: (data: Data) => number | undefined;
  /** In milliseconds, to show what others change. */
  pollInterval?: number;
}

/**
 * Runs the query of a list whose page and filters, its order among them, stand in the address. While the next rows
 * load, the ones before stay. A failure that leaves nothing to show stands in place of the table.
 */
export function useListQuery<Data, Variables extends OperationVariables & PageVariables>(
  query: TypedDocumentNode<Data, Variables>,
  { defaultFilters = [], limit: rowsPerPage, getVariables, getCount, pollInterval }: ListQueryOptions<Data, Variables>,
) {
  const { limit, offset, setRowCount, ...pagination } = usePagination(rowsPerPage);
  const address = useUrlFilters(defaultFilters);

  const variables = { ...getVariables?.(address.debouncedFilters), limit, offset } as unknown as Variables;
  const answer = useQuery(query, {
    variables,
    skip: address.initialRender,
    pollInterval,
    skipPollAttempt: () => document.hidden,
  } as useQuery.Options<Data, Variables>);

  const asked = JSON.stringify(variables);
  const shown = useLastAnswer(asked, answer.data as Data | undefined);
  const loading = shown?.key !== asked;

  const { key } = useLocation();
  const tryAgain = useEffectEvent(() => {
    if (answer.error) answer.refetch().catch(reportError);
  });
  // A press on the link of a list that has failed asks for it again.
  useEffect(() => tryAgain(), [key]);

  const data = shown?.data;
  const count = data && (getCount(data) ?? 0);
  useEffect(() => {
    if (count !== undefined) setRowCount(count);
  }, [count, setRowCount]);

  return {
    data,
    /** Asks again for the same rows, after one of them was changed. */
    refetch: answer.refetch,
    /** Props of `DataTable`. */
    table: {
      filters: address.filters,
      onFilterChanged: address.handleFilterChangeAndApplyFilters,
      /** The rows shown aren't those asked for: there are none yet, or they belong to another page or filter. */
      loading,
      /** Why the rows asked for can't be shown. */
      error: loading ? answer.error : undefined,
      pagination,
    },
    /** Props of `FilterBar`, and of whatever else edits the filters. */
    filterBar: {
      selectedFilters: address.filters,
      onFilterChanged: address.handleFilterChange,
      onApplyFilters: () => address.applyFilters(),
      handleFilterChangeAndApplyFilters: address.handleFilterChangeAndApplyFilters,
    },
  };
}
