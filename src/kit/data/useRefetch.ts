import { useApolloClient } from "@apollo/client/react";
import { reportError } from "@/core/errorReporting/reportError";

/**
 * Returns the function that asks queries again by their names, as far as a page shows them. A page that isn't there
 * asks when it opens; the library's own option would warn of it.
 */
export function useRefetch() {
  const client = useApolloClient();

  return async (...names: string[]) => {
    const queries = [...client.getObservableQueries()].filter(({ queryName }) => names.includes(queryName ?? ""));
    await Promise.all(queries.map((query) => query.refetch().catch(reportError)));
  };
}
