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
