import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useQuery } from "@apollo/client/react";
import { reportError } from "@/core/errorReporting/reportError";
import type { ColumnFilter } from "./ColumnFilter";
import { useLastAnswer } from "./useLastAnswer";
import { usePagination } from "./usePagination";
import { useRefetchOnVisit } from "./useRefetchOnVisit";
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
  const { limit, offset, paginate, goToPage } = usePagination(rowsPerPage);
  const address = useUrlFilters(defaultFilters);

  const variables = { ...getVariables?.(address.debouncedFilters), limit, offset } as unknown as Variables;
  const answer = useQuery(query, {
    variables,
    pollInterval,
    skipPollAttempt: () => document.hidden,
  } as useQuery.Options<Data, Variables>);

  const asked = JSON.stringify(variables);
  const shown = useLastAnswer(asked, answer.data as Data | undefined);
  const loading = shown?.key !== asked;

  const refetch = () => answer.refetch().catch(reportError);

  useRefetchOnVisit(answer);

  const data = shown?.data;
  const pagination = paginate((data && getCount(data)) ?? 0);
  const { activePage, totalPages } = pagination;
  // Its last row was settled, or a bookmark is older than that.
  const isPageGone = !loading && activePage > totalPages;
  const goToLastPage = () => goToPage(totalPages, { replace: true });

  return {
    data,
    /** Asks again for the same rows, after one of them was changed, or after that has failed: only the answer may be lost. */
    refetch,
    /** Props of `DataTable`. */
    table: {
      filters: address.filters,
      onFilterChanged: address.handleFilterChangeAndApplyFilters,
      /** The rows shown aren't those asked for: there are none yet, or they belong to another page or filter. */
      loading,
      about: shown?.key,
      /** Why the rows asked for can't be shown. */
      error: loading ? answer.error : undefined,
      pagination,
      onPageGone: isPageGone ? goToLastPage : undefined,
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
