/*
 * Connects one filter definition to the shared list in FilterBarContext and shows it as a pill.
 * The current entry is looked up by the filter's id and summed up in a chip, while FilterOptions
 * edits the list inside the box. Closing the box applies those edits; clearing changes and applies
 * in one step.
 */
import { useContext } from "react";
import { useTranslation } from "react-i18next";
import { type ColumnFilter, hasFilterValue } from "@/kit/data/ColumnFilter";
import styles from "./FilterBar.module.css";
import { FilterBarContext } from "./FilterBarContext";
import type { FilterDefinition } from "./FilterDefinition";
import { FilterOptions } from "./FilterOptions";
import { FilterPill } from "./FilterPill";
import { FILTER_COLORS, type FilterColor } from "./filterColors";

/** The pill of a filter with coloured options. */
export function FilterDropdown({ filter }: { filter: FilterDefinition }) {
  const { selectedFilters, onApplyFilters, handleFilterChangeAndApplyFilters } = useContext(FilterBarContext);
  const selected = selectedFilters.find(({ id }) => id === filter.id);
  // No box need be open when the clear button is pressed, so no closing would follow to apply the
  // change. Entries of other filters are kept.
  const clear = () => handleFilterChangeAndApplyFilters(selectedFilters.filter(({ id }) => id !== filter.id));

  return (
    <FilterPill
      label={filter.label}
      value={selected && <FilterValueChip filter={filter} selected={selected} />}
      onClear={selected && hasFilterValue(selected) ? clear : undefined}
      onClose={onApplyFilters}
    >
      <FilterOptions filter={filter} />
    </FilterPill>
  );
}

function FilterValueChip({ filter, selected }: { filter: FilterDefinition; selected: ColumnFilter }) {
  const { t } = useTranslation("common");
  // A single value and a list are read alike: "a" and ["a"] both show that option's label, two
  // values show a count, and an empty list or an unknown value shows no chip.
  const values = [selected.value].flat();
  if (values.length > 1) return <Chip text={`${values.length} ${t("selected")}`} />;
  const option = filter.groups.flatMap((group) => group.filters).find(({ value }) => value === values[0]);
  return option && <Chip text={option.label} color={option.color} />;
}

function Chip({ text, color = "TRANSPARENT" }: { text: string; color?: FilterColor }) {
  const { background, checkbox, text: textColor } = FILTER_COLORS[color];
  const borderColor = color === "TRANSPARENT" ? "transparent" : checkbox;
  return (
    <span className={styles.chip} style={{ background, borderColor, color: textColor }}>
      {text}
    </span>
  );
}
