/*
 * Builds the style functions that react-select calls for its parts. Nearly all spread the widget's
 * own `base` first and then override it, so a key must stand after the spread to count. The
 * caller's state reaches only the border and the menu's width; several sizes are CSS variables
 * with a fallback, which a surrounding element can set without another call.
 */
import type { CSSObjectWithLabel, GroupBase, StylesConfig } from "react-select";

interface SelectState {
  error?: unknown;
  touched?: unknown;
  /** Of a menu whose options need more room than their field has. */
  menuWidth?: number;
}

const fontFamily = "var(--orpix-font-family-normal)";
const night = "var(--orpix-color-night)";
/**
 * Leaves room for the control's border, one pixel above and one below.
 */
const contentHeight = "calc(var(--orpix-control-height) - 2px)";

/** The look of every select widget. The menu's layer stands above modals. */
export function selectStyles<
  Option = unknown,
  IsMulti extends boolean = boolean,
  Group extends GroupBase<Option> = GroupBase<Option>,
>({ error, touched, menuWidth }: SelectState = {}): StylesConfig<Option, IsMulti, Group> {
  // An error shows only once the field was touched, and then goes before focus. Hovering uses the
  // same answer, or the widget's own hover colour would cover the red.
  const getBorderColor = (isFocused: boolean) => {
    if (touched && error) return "var(--orpix-color-red-medium)";
    return isFocused ? "var(--orpix-color-night-faint)" : "var(--orpix-color-field)";
  };
  const indicator = (base: CSSObjectWithLabel) => ({
    ...base,
    padding: "var(--select-indicator-padding, 8px)",
    color: night,
    "&:hover": { color: night },
    "& svg": { width: "var(--select-indicator-size, 20px)", height: "var(--select-indicator-size, 20px)" },
  });

  return {
    control: (base, { isFocused, isMulti }) => ({
      ...base,
      minWidth: isMulti ? "var(--select-min-width, 160px)" : 110,
      minHeight: "var(--orpix-control-height)",
      paddingLeft: 0,
      borderColor: getBorderColor(isFocused),
      borderRadius: "var(--orpix-radius-small)",
      boxShadow: "none",
      cursor: "pointer",
      "&:hover": { borderColor: getBorderColor(isFocused) },
      // The widget switches its outline off with the same weight.
      "&:has(:focus-visible)": { outline: "2px solid var(--orpix-color-accent) !important", outlineOffset: 1 },
    }),
    // Several values may wrap onto more lines, so their box can grow; a single value keeps a fixed
    // height.
    valueContainer: (base, { isMulti }) => ({
      ...base,
      ...(isMulti ? { minHeight: contentHeight } : { height: contentHeight }),
      padding: "var(--select-padding, 2px 10px)",
      fontFamily,
    }),
    // The control draws the focus ring around the whole field; a second one around the inner input
    // would double it.
    input: (base) => ({ ...base, color: night, fontFamily, "& input:focus-visible": { outline: "none" } }),
    // A selected option has the accent as its background, so the accent as hover colour would make
    // its text vanish.
    option: (base, { isSelected, isFocused, isDisabled }) => ({
      ...base,
      backgroundColor: getOptionBackground(isSelected, isFocused, isDisabled),
      color: isSelected ? "var(--orpix-color-white)" : night,
      cursor: isDisabled ? "not-allowed" : "pointer",
      opacity: isDisabled ? 0.5 : 1,
      ...(!isSelected && !isDisabled && { "&:hover": { color: "var(--orpix-color-accent)" } }),
      "&:active": { backgroundColor: isSelected ? "var(--orpix-color-accent)" : "var(--orpix-color-salt)" },
    }),
    placeholder: (base) => ({
      ...base,
      overflow: "hidden",
      color: night,
      // The faintest that people can still read.
      opacity: 0.66,
      textOverflow: "ellipsis",
      whiteSpace: "nowrap",
      pointerEvents: "none",
    }),
    // Presses go through to the input below, where a person's hand and a program's find the same control.
    singleValue: (base) => ({ ...base, width: "100%", color: night, fontFamily, pointerEvents: "none" }),
    multiValue: (base) => ({ ...base, borderRadius: 25, backgroundColor: "var(--orpix-color-neutral)" }),
    multiValueLabel: (base) => ({
      ...base,
      padding: "3px 6px 3px 10px",
      color: night,
      fontSize: "0.95em",
      fontWeight: 500,
    }),
    // Rounds only the right corners, to follow the end of the pill around it.
    multiValueRemove: (base) => ({
      ...base,
      paddingRight: 8,
      borderLeft: "1px solid var(--orpix-color-salt)",
      borderRadius: "0 25px 25px 0",
    }),
    indicatorSeparator: () => ({ display: "none" }),
    dropdownIndicator: indicator,
    clearIndicator: indicator,
    // Without `menuWidth` the widget's width stays. With 420 on a screen 375 wide, the menu stops
    // at 343.
    menu: (base) => ({
      ...base,
      ...(menuWidth && { width: menuWidth, maxWidth: "calc(100vw - 32px)" }),
      zIndex: "var(--orpix-layer-menu)",
      boxShadow: "var(--orpix-shadow-high)",
      overflow: "hidden",
    }),
    // A menu drawn through a portal sits in a wrapper with a layer of its own, so the menu's layer
    // alone wouldn't lift it.
    menuPortal: (base) => ({ ...base, zIndex: "var(--orpix-layer-menu)" }),
  };
}

/**
 * The order decides: disabled goes before selected, selected before focused. Undefined also
 * removes the background that `base` brought.
 */
function getOptionBackground(isSelected: boolean, isFocused: boolean, isDisabled: boolean) {
  if (isDisabled) return undefined;
  if (isSelected) return "var(--orpix-color-accent)";
  return isFocused ? "var(--orpix-color-salt)" : undefined;
}
