import { type KeyboardEvent, useContext, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { type ColumnFilter, hasFilterValue } from "@/kit/data/ColumnFilter";
import { ClearCircleIcon } from "@/kit/icons/ClearCircleIcon";
import { useClickOutside } from "@/kit/modals/useClickOutside";
import type { FilterDefinition } from "./FilterBar";
import styles from "./FilterBar.module.css";
import { FilterBarContext } from "./FilterBarContext";
import { FilterPopover } from "./FilterPopover";
import { FILTER_COLORS, type FilterColor } from "./filterColors";

/** A pill: the filter's name, what is chosen, and a way to clear it. */
export function FilterDropdown({ filter }: { filter: FilterDefinition }) {
  const { selectedFilters, onApplyFilters, handleFilterChangeAndApplyFilters } = useContext(FilterBarContext);
  const [isOpen, setIsOpen] = useState(false);
  const popover = useRef<HTMLDivElement>(null);
  const opener = useRef<HTMLButtonElement>(null);
  const selected = selectedFilters.find(({ id }) => id === filter.id);

  const close = () => {
    if (!isOpen) return;
    setIsOpen(false);
    onApplyFilters();
  };
  useClickOutside(popover, close);

  const clear = () => handleFilterChangeAndApplyFilters(selectedFilters.filter(({ id }) => id !== filter.id));
  const closeOnEscape = (event: KeyboardEvent) => {
    if (event.key !== "Escape") return;
    close();
    opener.current?.focus();
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears the Escape key of the controls inside
    <div className={styles.dropdown} onKeyDown={closeOnEscape}>
      <div className={styles.pill}>
        <button
          ref={opener}
          type="button"
          className={styles.opener}
          aria-expanded={isOpen}
          onClick={() => setIsOpen(true)}
        >
          <span className={styles.label}>{filter.label}</span>
          {selected && <FilterValueChip filter={filter} selected={selected} />}
        </button>
        {selected && hasFilterValue(selected) && (
          <button type="button" title="clear" className={styles.clear} onClick={clear}>
            <ClearCircleIcon />
          </button>
        )}
      </div>
      {isOpen && <FilterPopover ref={popover} filter={filter} onClose={close} />}
    </div>
  );
}

function FilterValueChip({ filter, selected }: { filter: FilterDefinition; selected: ColumnFilter }) {
  const { t } = useTranslation("common");
  const values = [selected.value].flat();
  if (values.length > 1) return <Chip text={`${values.length} ${t("selected")}`} color="TRANSPARENT" />;
  const option = filter.groups.flatMap((group) => group.filters).find(({ value }) => value === values[0]);
  return option && <Chip text={option.label.text} color={option.label.color ?? "GREY"} />;
}

function Chip({ text, color }: { text: string; color: FilterColor }) {
  const { background, checkbox, text: textColor } = FILTER_COLORS[color];
  const borderColor = color === "TRANSPARENT" ? "transparent" : checkbox;
  return (
    <span className={styles.chip} style={{ background, borderColor, color: textColor }}>
      {text}
    </span>
  );
}
