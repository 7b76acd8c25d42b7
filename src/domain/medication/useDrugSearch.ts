import { useId } from "react";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { type admin_drug_fieldsFragment, SearchDrugDocument } from "./SearchDrug.generated";

const shortestSearch = 3;

/** Returns the search of the drug catalogue by name, ingredient or number, for a field that asks while somebody types. */
export function useDrugSearch() {
  const loadClient = useGraphqlClient();
  const id = useId();

  return async (search: string): Promise<admin_drug_fieldsFragment[]> => {
    if (search.length < shortestSearch) return [];
    const client = await loadClient();
    const { data } = await client.query({
      query: SearchDrugDocument,
      variables: { search },
      // One request for each pause in typing. Earlier callers get its answer too, so no cache may keep it.
      fetchPolicy: "no-cache",
      context: { debounceKey: `drug-search/${id}` },
    });
    return data?.search_drug ?? [];
  };
}
