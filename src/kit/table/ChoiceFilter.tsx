/*
 * Turns a map from values to texts into dropdown options and leaves the filtering to the column's
 * dropdown.
 */
import type { ColumnFilterProps } from "@/kit/table/DataTableColumn";
import { DropdownColumnFilter } from "@/kit/table/DropdownColumnFilter";

interface ChoiceFilterProps extends ColumnFilterProps {
  /** From value to text. */
  choices: Record<string, string>;
  multiple?: boolean;
}

/** A column's filter with few choices. */
export function ChoiceFilter({ choices, multiple, column }: ChoiceFilterProps) {
  // Whole-number keys come first, ascending, whatever order they were written in: `b, 2, 1` gives
  // 1, 2, b.
  const options = Object.entries(choices).map(([value, text]) => ({ key: value, value, text }));
  return <DropdownColumnFilter column={column} dropdownProps={{ options, multiple }} />;
}
