import { type ColumnFilter, hasFilterValue } from "./ColumnFilter";
import { filtersToQueryObject } from "./filtersToQueryObject";
import { readQueryString, writeQueryString } from "./queryString";

/** Keys of the application itself. A list neither drops them nor takes them for a choice of filters. */
const foreignKeys = ["lang", "tenant", "v"];

/** The filters that an address holds, or the default ones. A single value is read as a list where the default is one. */
export function readFilters(search: string, defaultFilters: ColumnFilter[]): ColumnFilter[] {
  const held = Object.entries(readQueryString(search)).map(([id, value]) => {
    const isList = Array.isArray(defaultFilters.find((filter) => filter.id === id)?.value);
    return { id, value: isList && typeof value === "string" ? [value] : value };
  });
  return hasChosenFilters(search) ? held : [...defaultFilters.filter(hasFilterValue), ...held];
}

/**
 * The query string for a list of filters, on its first page; nothing when the address says the same already. Where no
 * filter is left, a key without a value tells so: a bare address would bring the default filters back.
 */
export function changeFilters(search: string, filters: ColumnFilter[], defaultFilters: ColumnFilter[] = []) {
  const current = readQueryString(search);
  const foreign = Object.fromEntries(foreignKeys.map((key) => [key, current[key]]));
  const chosen = filtersToQueryObject(filters.filter(({ id }) => !foreignKeys.includes(id)));
  const now = writeQueryString(current);
  if (writeQueryString({ ...foreign, ...chosen }) === now) return undefined;

  const onFirstPage = { ...chosen, page: undefined };
  const cleared = writeQueryString(onFirstPage) ? [] : defaultFilters.filter(hasFilterValue);
  const bareKeys = Object.fromEntries(cleared.map(({ id }) => [id, null]));
  const next = writeQueryString({ ...foreign, ...onFirstPage, ...bareKeys });
  return next === now ? undefined : next;
}

/** Whether somebody, or a link, chose what the list shows. */
export function hasChosenFilters(search: string) {
  return Object.keys(readQueryString(search)).some((key) => !foreignKeys.includes(key));
}
