import { useApolloClient } from "@apollo/client/react";
import { reportError } from "@/core/errorReporting/reportError";
import type { BackOfficeQuery, PatientQuery } from "@/schema/generated/queryNames";

/**
 * Returns the function that asks queries again by their names, as far as a page shows them. A page that isn't there
 * asks when it opens; the library's own option would warn of it, and takes any text for a name.
 *
 * The face says which names there are: `useRefetch<PatientQuery>()`.
 */
export function useRefetch<Query extends PatientQuery | BackOfficeQuery = never>() {
  const client = useApolloClient();

  return async (...names: Query[]) => {
    const queries = [...client.getObservableQueries()].filter(({ queryName }) => names.includes(queryName as Query));
    await Promise.all(queries.map((query) => query.refetch().catch(reportError)));
  };
}
