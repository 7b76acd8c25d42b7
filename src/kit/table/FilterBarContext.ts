import { createContext } from "react";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import type { FilterDefinition } from "./FilterDefinition";

export interface FilterBarProps {
  filters: FilterDefinition[];
  /** The list being edited; a closing popover applies it. */
  selectedFilters: ColumnFilter[];
  onFilterChanged: (filters: ColumnFilter[]) => void;
  onApplyFilters: () => void;
  handleFilterChangeAndApplyFilters: (filters: ColumnFilter[]) => void;
}

/** What every piece of one filter bar shares. */
export const FilterBarContext = createContext<FilterBarProps>({
  filters: [],
  selectedFilters: [],
  onFilterChanged: () => undefined,
  onApplyFilters: () => undefined,
  handleFilterChangeAndApplyFilters: () => undefined,
});
