import { useEffect, useEffectEvent, useMemo, useState } from "react";
import { useLocation, useNavigate } from "react-router-dom";
import type { ColumnFilter } from "./ColumnFilter";
import { changeFilters, hasChosenFilters, readFilters } from "./filtersInAddress";

interface UrlFiltersState {
  /** What the filter controls edit. */
  filters: ColumnFilter[];
  /** What the address holds: build the query's variables from these. */
  debouncedFilters: ColumnFilter[];
  handleFilterChange: (filters: ColumnFilter[]) => void;
  applyFilters: (filters?: ColumnFilter[]) => void;
  handleFilterChangeAndApplyFilters: (filters: ColumnFilter[]) => void;
}

/** Keeps the filters of a list in the address, where a bookmark, a link and the back button find them. */
export function useUrlFilters(defaultFilters: ColumnFilter[]): UrlFiltersState {
  const { pathname, search } = useLocation();
  const navigate = useNavigate();

  // Screens may write their defaults inline: a list made anew is not a different list.
  const defaultsKey = JSON.stringify(defaultFilters);
  const applied = useMemo(() => readFilters(search, JSON.parse(defaultsKey)), [search, defaultsKey]);

  // Edits end when the address changes, whoever changed it: it holds the truth again.
  const [edited, setEdited] = useState({ search, filters: applied });
  if (edited.search !== search) setEdited({ search, filters: applied });
  const { filters } = edited;

  const applyFilters = (list = filters, { replace = false } = {}) => {
    const changed = changeFilters(search, list, defaultFilters);
    if (changed !== undefined) navigate({ pathname, search: changed }, { replace });
  };

  // The menu leads to the bare address, also from the list itself.
  const isBare = !hasChosenFilters(search);
  const showDefaults = useEffectEvent(() => {
    // In place of the bare address: with an entry of its own the back button would seem dead.
    applyFilters(defaultFilters, { replace: true });
  });
  useEffect(() => {
    if (isBare) showDefaults();
  }, [isBare, defaultsKey]);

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
  };
}
