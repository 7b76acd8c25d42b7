/*
 * Shows a filter's options in a dialog that moves itself left when it would cross the window's
 * right edge. Choices go straight into the list shared through FilterBarContext, so this component
 * holds only its offset. The header button calls onClose, and the owner decides what closing does.
 */
import { type CSSProperties, type Ref, useContext, useId, useLayoutEffect, useRef, useState } from "react";
import { toggleItem } from "@/core/utilities/arrayHelpers";
import { ChevronLeftIcon } from "@/kit/icons/ChevronLeftIcon";
import type { FilterDefinition, FilterOptionDefinition } from "./FilterBar";
import styles from "./FilterBar.module.css";
import { FilterBarContext } from "./FilterBarContext";
import { FILTER_COLORS } from "./filterColors";

interface FilterPopoverProps {
  /**
   * Gives the owner the outermost element of the dialog.
   */
  ref: Ref<HTMLDivElement>;
  filter: FilterDefinition;
  onClose: () => void;
}

/** The options of a pill. What is chosen here is applied when it closes. */
export function FilterPopover({ ref, filter, onClose }: FilterPopoverProps) {
  const titleId = useId();
  const content = useRef<HTMLDivElement>(null);
  const [shift, setShift] = useState(0);

  // A pill near the right edge would push its options out of the window.
  useLayoutEffect(() => {
    // With a client width of 1000 and a right edge at 1050 the shift is 1000 - 8 - 1050 = -58,
    // which leaves 8 pixels free. An edge at 900 would give 92, and Math.min holds that at 0, so
    // the box never moves right. The edge is measured once, on mounting, while the shift is still
    // 0; a layout effect does this before the browser paints, so no jump is seen.
    const { right = 0 } = content.current?.getBoundingClientRect() ?? {};
    setShift(Math.min(0, document.documentElement.clientWidth - 8 - right));
  }, []);

  return (
    <div ref={ref} className={styles.popover} style={{ left: shift }} role="dialog" aria-labelledby={titleId}>
      <div ref={content}>
        <button type="button" className={styles.header} id={titleId} onClick={onClose}>
          <ChevronLeftIcon />
          {filter.label}
        </button>
        <div className={styles.groups}>
          {filter.groups.map((group, index) => (
            <FilterOptionGroup key={group.title ?? index} filter={filter} group={group} />
          ))}
        </div>
      </div>
    </div>
  );
}

function FilterOptionGroup({ filter, group }: { filter: FilterDefinition; group: FilterDefinition["groups"][number] }) {
  return (
    <fieldset className={styles.group}>
      {group.title && <legend className={styles.label}>{group.title}</legend>}
      {group.filters.map((option) => (
        <FilterOption key={option.value} filter={filter} option={option} />
      ))}
    </fieldset>
  );
}

function FilterOption({ filter, option }: { filter: FilterDefinition; option: FilterOptionDefinition }) {
  const { selectedFilters, onFilterChanged } = useContext(FilterBarContext);
  const { background, checkbox, text } = FILTER_COLORS[option.label.color];
  const selected = selectedFilters.find(({ id }) => id === filter.id)?.value;
  // A value that is not a list counts as an empty one here, so toggleItem always receives an
  // array.
  const selectedList = Array.isArray(selected) ? selected : [];
  const isChecked = filter.multiple ? selectedList.includes(option.value) : selected === option.value;

  const choose = () => {
    // Checkboxes toggle their value within the list, whereas a radio replaces the value outright.
    const value = filter.multiple ? toggleItem(selectedList, option.value) : option.value;
    // Rebuilding the list without this id first keeps a single entry per filter. Entries under
    // other ids pass through untouched.
    onFilterChanged([...selectedFilters.filter(({ id }) => id !== filter.id), { id: filter.id, value }]);
  };

  return (
    <label className={styles.option} style={{ background, color: text, "--checkbox": checkbox } as CSSProperties}>
      <input type={filter.multiple ? "checkbox" : "radio"} name={filter.id} checked={isChecked} onChange={choose} />
      {option.label.text}
    </label>
  );
}
