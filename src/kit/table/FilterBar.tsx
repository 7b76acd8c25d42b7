import type { ReactNode } from "react";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import styles from "./FilterBar.module.css";
import { FilterBarContext } from "./FilterBarContext";
import { FilterDropdown } from "./FilterDropdown";
import type { FilterColor } from "./filterColors";

export interface FilterOptionDefinition {
  value: string;
  label: string;
  /** None for a neutral choice. */
  color?: FilterColor;
}

/** One pill of the bar. */
export interface FilterDefinition {
  id: string;
  label: string;
  /** Several options may be chosen. */
  multiple?: boolean;
  groups: { title?: string; filters: FilterOptionDefinition[] }[];
}

export interface FilterBarProps {
  filters: FilterDefinition[];
  /** The list being edited; a closing popover applies it. */
  selectedFilters: ColumnFilter[];
  onFilterChanged: (filters: ColumnFilter[]) => void;
  onApplyFilters: () => void;
  handleFilterChangeAndApplyFilters: (filters: ColumnFilter[]) => void;
}

/** A row of pills, each with coloured options to filter a list by. Pills of another kind follow as children. */
export function FilterBar({ children, ...props }: FilterBarProps & { children?: ReactNode }) {
  return (
    <FilterBarContext value={props}>
      <div className={styles.bar}>
        {props.filters.map((filter) => (
          <FilterDropdown key={filter.id} filter={filter} />
        ))}
        {children}
      </div>
    </FilterBarContext>
  );
}
