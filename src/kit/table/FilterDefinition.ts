import type { FilterColor } from "./filterColors";

export interface FilterOptionDefinition {
  value: string;
  label: string;
  /** None for a neutral choice. */
  color?: FilterColor;
}

/** One pill of the bar. */
export interface FilterDefinition {
  id: string;
  label: string;
  /** Several options may be chosen. */
  multiple?: boolean;
  groups: { title?: string; filters: FilterOptionDefinition[] }[];
}
