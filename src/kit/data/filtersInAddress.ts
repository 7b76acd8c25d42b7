import type { ColumnFilter } from "./ColumnFilter";
import { filtersToQueryObject } from "./filtersToQueryObject";
import { readQueryString, writeQueryString } from "./queryString";

/** Keys of the application itself. A list neither drops them nor takes them for a choice of filters. */
const foreignKeys = ["lang", "tenant", "v"];

/** The filters that an address holds. A single value is read as a list where the default is one. */
export function readFilters(search: string, defaultFilters: ColumnFilter[]): ColumnFilter[] {
  return Object.entries(readQueryString(search)).map(([id, value]) => {
    const isList = Array.isArray(defaultFilters.find((filter) => filter.id === id)?.value);
    return { id, value: isList && typeof value === "string" ? [value] : value };
  });
}

/** The query string for a list of filters, on its first page; nothing when the address says the same already. */
export function changeFilters(search: string, filters: ColumnFilter[]) {
  const current = readQueryString(search);
  const foreign = Object.fromEntries(foreignKeys.map((key) => [key, current[key]]));
  const next = { ...foreign, ...filtersToQueryObject(filters) };
  if (writeQueryString(next) === writeQueryString(current)) return undefined;
  return writeQueryString({ ...next, page: undefined });
}

/** Whether somebody, or a link, chose what the list shows. */
export function hasChosenFilters(search: string) {
  return Object.keys(readQueryString(search)).some((key) => !foreignKeys.includes(key));
}
