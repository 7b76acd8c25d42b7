import { createContext } from "react";
import type { FilterBarProps } from "./FilterBar";

/** What every piece of one filter bar shares. */
export const FilterBarContext = createContext<FilterBarProps>({
  filters: [],
  selectedFilters: [],
  onFilterChanged: () => undefined,
  onApplyFilters: () => undefined,
  handleFilterChangeAndApplyFilters: () => undefined,
});
