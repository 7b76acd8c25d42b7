import { useEffect, useMemo, useState } from "react";
import { useLocation, useNavigate } from "react-router-dom";
import type { ColumnFilter } from "./ColumnFilter";
import { filtersToQueryObject } from "./filtersToQueryObject";
import { readQueryString, writeQueryString } from "./queryString";

export interface UrlFiltersState {
  /** What the filter controls edit. */
  filters: ColumnFilter[];
  /** What the address holds: build the query's variables from these. */
  debouncedFilters: ColumnFilter[];
  handleFilterChange: (filters: ColumnFilter[]) => void;
  applyFilters: (filters?: ColumnFilter[]) => void;
  handleFilterChangeAndApplyFilters: (filters: ColumnFilter[]) => void;
  /** Skip the query meanwhile, so that the first one already sees the default filters. */
  initialRender: boolean;
}

/** Keys of the application itself. A list neither drops them nor takes them for a choice of filters. */
const FOREIGN_KEYS = ["lang", "tenant", "v"];

/** Keeps the filters of a list in the address, where a bookmark, a link and the back button find them. */
export function useUrlFilters(defaultFilters: ColumnFilter[]): UrlFiltersState {
  const { pathname, search } = useLocation();
  const navigate = useNavigate();

  // Screens may write their defaults inline: a list made anew is not a different list.
  const defaultsKey = JSON.stringify(defaultFilters);
  const applied = useMemo(() => readFilters(search, JSON.parse(defaultsKey)), [search, defaultsKey]);

  // Edits belong to the address they began on: once it changes, it holds the truth again.
  const [edited, setEdited] = useState({ search, filters: applied });
  const filters = edited.search === search ? edited.filters : applied;

  const applyFilters = (list = filters, { replace = false } = {}) => {
    const current = readQueryString(search);
    const foreign = Object.fromEntries(FOREIGN_KEYS.map((key) => [key, current[key]]));
    const next = { ...foreign, ...filtersToQueryObject(list) };
    if (writeQueryString(next) === writeQueryString(current)) return;
    navigate({ pathname, search: writeQueryString({ ...next, page: undefined }) }, { replace });
  };

  const hasChoice = Object.keys(readQueryString(search)).some((key) => !FOREIGN_KEYS.includes(key));
  const hasDefaults = writeQueryString(filtersToQueryObject(defaultFilters)) !== "";
  const [initialRender, setInitialRender] = useState(true);

  useEffect(() => {
    // In place of the bare address: with an entry of its own the back button would seem dead.
    if (!hasChoice) applyFilters(defaultFilters, { replace: true });
  }, [defaultsKey]);

  useEffect(() => {
    if (hasChoice || !hasDefaults) setInitialRender(false);
  }, [hasChoice, hasDefaults]);

  const handleFilterChange = (list: ColumnFilter[]) => setEdited({ search, filters: list });

  return {
    filters,
    debouncedFilters: applied,
    handleFilterChange,
    applyFilters: (list) => applyFilters(list),
    handleFilterChangeAndApplyFilters: (list) => {
      handleFilterChange(list);
      applyFilters(list);
    },
    initialRender,
  };
}

/** A single value is read as a list where the default is one. */
function readFilters(search: string, defaultFilters: ColumnFilter[]): ColumnFilter[] {
  return Object.entries(readQueryString(search)).map(([id, value]) => {
    const isList = Array.isArray(defaultFilters.find((filter) => filter.id === id)?.value);
    return { id, value: isList && typeof value === "string" ? [value] : value };
  });
}
