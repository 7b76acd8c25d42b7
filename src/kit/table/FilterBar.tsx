import type { ReactNode } from "react";
import styles from "./FilterBar.module.css";
import { FilterBarContext, type FilterBarProps } from "./FilterBarContext";
import { FilterDropdown } from "./FilterDropdown";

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
