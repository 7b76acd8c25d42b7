import Select from "react-select";
import type { ColumnFilterValue } from "@/kit/data/ColumnFilter";
import { selectStyles } from "@/kit/fields/selectStyles";
import { useSelectTexts } from "@/kit/fields/useSelectTexts";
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
  const selectTexts = useSelectTexts();
  const { options, multiple = false, placeholder = selectTexts.placeholder } = dropdownProps;
  const isChosen = ({ value }: DropdownOption) =>
    Array.isArray(column.filterValue) ? column.filterValue.includes(String(value)) : column.filterValue === value;

  const handleChange = (chosen: readonly DropdownOption[] | DropdownOption | null) => {
    const value = Array.isArray(chosen) ? chosen.map((option) => String(option.value)) : getValue(chosen);
    column.setFilter(value);
  };

  return (
    <Select<DropdownOption, boolean>
      {...selectTexts}
      className={styles.filter}
      inputId={`filter-${column.id}`}
      aria-label={typeof column.Header === "string" ? column.Header : placeholder}
      placeholder={placeholder}
      menuPortalTarget={document.body}
      styles={selectStyles()}
      isMulti={multiple}
      isClearable={multiple}
      closeMenuOnSelect={!multiple}
      options={options}
      value={options.filter(isChosen)}
      getOptionLabel={(option) => option.text}
      getOptionValue={(option) => String(option.value)}
      onChange={handleChange}
    />
  );
}

function getValue(option: unknown): ColumnFilterValue {
  return (option as DropdownOption | null)?.value ?? null;
}
