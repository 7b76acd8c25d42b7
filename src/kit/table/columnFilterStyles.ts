import type { GroupBase, StylesConfig } from "react-select";
import { selectStyles } from "@/kit/fields/selectStyles";

/** The look of selects in the head of a table. A text that finds no room goes on below, so that it can be read. */
export function columnFilterStyles<
  Option = unknown,
  IsMulti extends boolean = boolean,
  Group extends GroupBase<Option> = GroupBase<Option>,
>(): StylesConfig<Option, IsMulti, Group> {
  const styles = selectStyles<Option, IsMulti, Group>();
  const indicator = { width: 16, padding: "0 1px" };

  return {
    ...styles,
    container: (base) => ({ ...base, fontSize: "0.8125rem", lineHeight: "1.125rem" }),
    control: (base, state) => ({ ...styles.control?.(base, state), minWidth: 0, minHeight: 28, flexWrap: "nowrap" }),
    valueContainer: (base, state) => ({
      ...styles.valueContainer?.(base, state),
      height: "auto",
      minWidth: "min-content",
      minHeight: 0,
      padding: "4px 0 4px 6px",
    }),
    input: (base, state) => ({ ...styles.input?.(base, state), margin: 0, padding: 0 }),
    placeholder: (base, state) => ({
      ...styles.placeholder?.(base, state),
      margin: 0,
      color: "var(--orpix-color-night-muted)",
      opacity: 1,
      overflow: "visible",
      whiteSpace: "normal",
      overflowWrap: "normal",
    }),
    singleValue: (base, state) => ({ ...styles.singleValue?.(base, state), margin: 0 }),
    option: (base, state) => ({ ...styles.option?.(base, state), padding: "5px 10px" }),
    dropdownIndicator: (base, state) => ({ ...styles.dropdownIndicator?.(base, state), ...indicator }),
    clearIndicator: (base, state) => ({ ...styles.clearIndicator?.(base, state), ...indicator }),
    // As wide as its longest entry: the column is made for the value that is chosen.
    menu: (base, state) => ({
      ...styles.menu?.(base, state),
      width: "max-content",
      minWidth: "100%",
      maxWidth: 360,
      fontSize: "0.8125rem",
    }),
  };
}
