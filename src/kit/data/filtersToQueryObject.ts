import type { ColumnFilter } from "./ColumnFilter";
import type { QueryRecord } from "./queryString";

/** Gives what `writeQueryString` takes. Of several entries with one id the first holds. */
export function filtersToQueryObject(filters: ColumnFilter[]): QueryRecord {
  return Object.fromEntries(filters.map(({ id, value }) => [id, value] as const).reverse());
}
