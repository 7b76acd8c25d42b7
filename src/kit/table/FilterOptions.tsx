/*
 * Lists a filter's options as checkboxes or radios and writes each choice into the list shared
 * through FilterBarContext. Only onFilterChanged is called here, so applying the list is left to
 * whatever encloses these options.
 */
import { type CSSProperties, useContext } from "react";
import { toggleItem } from "@/core/utilities/arrayHelpers";
import styles from "./FilterBar.module.css";
import { FilterBarContext } from "./FilterBarContext";
import type { FilterDefinition, FilterOptionDefinition } from "./FilterDefinition";
import { FILTER_COLORS } from "./filterColors";

/** The options of a filter, in groups side by side. */
export function FilterOptions({ filter }: { filter: FilterDefinition }) {
  // A group without a title falls back to its position as key, so titles must differ within one
  // filter.
  return (
    <div className={styles.groups}>
      {filter.groups.map((group, index) => (
        <FilterOptionGroup key={group.title ?? index} filter={filter} group={group} />
      ))}
    </div>
  );
}

function FilterOptionGroup({ filter, group }: { filter: FilterDefinition; group: FilterDefinition["groups"][number] }) {
  return (
    <fieldset className={styles.group}>
      {group.title && <legend>{group.title}</legend>}
      {group.filters.map((option) => (
        <FilterOption key={option.value} filter={filter} option={option} />
      ))}
    </fieldset>
  );
}

function FilterOption({ filter, option }: { filter: FilterDefinition; option: FilterOptionDefinition }) {
  const { selectedFilters, onFilterChanged } = useContext(FilterBarContext);
  const { background, checkbox, text } = FILTER_COLORS[option.color ?? "TRANSPARENT"];
  const selected = selectedFilters.find(({ id }) => id === filter.id)?.value;
  // Several choices are held as a list, one choice as a bare value. With multiple, a bare value
  // counts as nothing chosen, and the next tick starts from an empty list.
  const selectedList = Array.isArray(selected) ? selected : [];
  const isChecked = filter.multiple ? selectedList.includes(option.value) : selected === option.value;

  const choose = () => {
    const value = filter.multiple ? toggleItem(selectedList, option.value) : option.value;
    // The old entry is dropped and the new one appended, which keeps one entry per id but moves it
    // to the end: choosing in b turns a, b, c into a, c, b.
    onFilterChanged([...selectedFilters.filter(({ id }) => id !== filter.id), { id: filter.id, value }]);
  };

  // The cast is needed because CSSProperties does not know the custom property --checkbox, which
  // hands the colour to the stylesheet.
  return (
    <label className={styles.option} style={{ background, color: text, "--checkbox": checkbox } as CSSProperties}>
      <input type={filter.multiple ? "checkbox" : "radio"} name={filter.id} checked={isChecked} onChange={choose} />
      {option.label}
    </label>
  );
}
