/*
 * Turns a column's filter value into the selected options of a react-select, and a new selection
 * back into a filter value for column.setFilter. The component keeps no selection of its own: what
 * it shows is worked out from column.filterValue at each render.
 */
import { useTranslation } from "react-i18next";
import Select from "react-select";
import type { ColumnFilterValue } from "@/kit/data/ColumnFilter";
import { useSelectDefaults } from "@/kit/fields/useSelectDefaults";
import { columnFilterStyles } from "./columnFilterStyles";
import type { ColumnFilterProps } from "./DataTableColumn";
import styles from "./DropdownColumnFilter.module.css";

interface DropdownOption {
  key: string | number;
  text: string;
  value: string | number;
}

interface DropdownColumnFilterProps extends ColumnFilterProps {
  dropdownProps: {
    options: readonly DropdownOption[];
    multiple?: boolean;
    placeholder?: string;
  };
}

/** A dropdown under a column's header that sets the column's filter. */
export function DropdownColumnFilter({ column, dropdownProps }: DropdownColumnFilterProps) {
  const { t } = useTranslation("common");
  const selectDefaults = useSelectDefaults();
  const { options, multiple = false, placeholder = selectDefaults.placeholder } = dropdownProps;
  // Absent, single and listed values all become a list of strings: undefined gives [], 3 gives
  // ["3"] and ["1", "2"] stays as it is. Comparing as strings lets an option with the number 3
  // match a stored "3".
  const values = [column.filterValue ?? []].flat().map(String);
  const chosen = options.filter(({ value }) => values.includes(String(value)));
  // Several chosen texts find no room in a column's head.
  const summary = chosen.length > 1 ? `${chosen.length} ${t("selected")}` : chosen[0]?.text;

  // With multiple, the filter becomes a list of strings, and an empty list once the last option
  // goes. A single choice keeps its value's own type, number or string, and null stands for no
  // option.
  const handleChange = (option: readonly DropdownOption[] | DropdownOption | null) => {
    const value = Array.isArray(option) ? option.map((entry) => String(entry.value)) : getValue(option);
    column.setFilter(value);
  };

  // Since controlShouldRenderValue is off, the select draws its placeholder even when something is
  // chosen, so the summary is passed in that place.
  return (
    <Select<DropdownOption, boolean>
      {...selectDefaults}
      className={styles.filter}
      inputId={`filter-${column.id}`}
      aria-label={typeof column.Header === "string" ? column.Header : placeholder}
      placeholder={<span className={summary && styles.chosen}>{summary ?? placeholder}</span>}
      controlShouldRenderValue={false}
      styles={columnFilterStyles()}
      isMulti={multiple}
      isClearable={multiple}
      closeMenuOnSelect={!multiple}
      hideSelectedOptions={false}
      options={options}
      value={chosen}
      getOptionLabel={(option) => option.text}
      getOptionValue={(option) => String(option.value)}
      onChange={handleChange}
    />
  );
}

function getValue(option: unknown): ColumnFilterValue {
  return (option as DropdownOption | null)?.value ?? null;
}
