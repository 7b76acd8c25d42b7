/*
 * Lays smaller sizes over the shared select look. Most parts run the shared function of the same
 * name first and then replace single values, so the order of the spreads decides: what stands last
 * wins. Parts that aren't named below come through unchanged.
 */
import type { GroupBase, StylesConfig } from "react-select";
import { selectStyles } from "./selectStyles";

/** The look of selects where many stand together: in the head and the cells of a table. */
export function compactSelectStyles<
  Option = unknown,
  IsMulti extends boolean = boolean,
  Group extends GroupBase<Option> = GroupBase<Option>,
>(height: number): StylesConfig<Option, IsMulti, Group> {
  // Called without a state: here the border doesn't turn red for an error, and the menu gets no
  // width of its own.
  const styles = selectStyles<Option, IsMulti, Group>();
  const indicator = { width: 22, padding: "0 4px" };

  return {
    ...styles,
    container: (base) => ({ ...base, fontSize: "0.8125rem", lineHeight: "1.125rem" }),
    control: (base, state) => ({ ...styles.control?.(base, state), minWidth: 0, minHeight: height }),
    // The control's border takes one pixel above and one below: with a height of 30 the content
    // gets 28. Without wrapping, the chosen values can't make the row taller.
    valueContainer: (base, state) => ({
      ...styles.valueContainer?.(base, state),
      height: height - 2,
      minHeight: 0,
      flexWrap: "nowrap",
      padding: "0 0 0 6px",
    }),
    input: (base, state) => ({ ...styles.input?.(base, state), margin: 0, padding: 0 }),
    placeholder: (base, state) => ({
      ...styles.placeholder?.(base, state),
      margin: 0,
      color: "var(--orpix-color-night-muted)",
      opacity: 1,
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
