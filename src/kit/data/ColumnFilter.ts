/** One active filter: of a table's column, or of a pill in a filter bar. */
export interface ColumnFilter {
  id: string;
  value?: ColumnFilterValue;
}

export type ColumnFilterValue = string | number | string[] | null;

export function hasFilterValue({ value }: ColumnFilter) {
  if (value === undefined || value === null) return false;
  return typeof value === "number" || value.length > 0;
}

/**
 * What is chosen in one filter, always as a list. Given an enumeration, only its own values count, whatever somebody
 * wrote into the address.
 */
export function getChosenValues(filters: readonly ColumnFilter[], id: string): string[];
export function getChosenValues<Value extends string>(
  filters: readonly ColumnFilter[],
  id: string,
  enumeration: Readonly<Record<string, Value>>,
): Value[];
export function getChosenValues(
  filters: readonly ColumnFilter[],
  id: string,
  enumeration?: Readonly<Record<string, string>>,
) {
  const filter = filters.find((entry) => entry.id === id);
  const values = filter && hasFilterValue(filter) ? [filter.value].flat().map(String) : [];
  return enumeration ? values.filter((value) => Object.values(enumeration).includes(value)) : values;
}
