/*
 * Holds the unstyled-by-caller parts of a row of options: a block, a fieldset within it and the
 * buttons in that. They keep no state; who uses them says what is selected and how many options
 * there are. Each passes its remaining attributes on to its element.
 */
import type { ComponentProps, CSSProperties } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./buttonOptions.module.css";

interface ButtonSelectContainerProps extends ComponentProps<"div"> {
  isControlCentered?: boolean;
}

/** The block with the label, the options and the error. */
export function ButtonSelectContainer({ isControlCentered, className, ...attributes }: ButtonSelectContainerProps) {
  return (
    <div className={joinClasses(styles.container, isControlCentered && styles.centered, className)} {...attributes} />
  );
}

interface ButtonSelectOptionsProps extends ComponentProps<"fieldset"> {
  fluid?: boolean;
}

export function ButtonSelectOptions({ fluid, className, ...attributes }: ButtonSelectOptionsProps) {
  return <fieldset className={joinClasses(styles.options, fluid && styles.fluid, className)} {...attributes} />;
}

interface ButtonSelectOptionProps extends ComponentProps<"button"> {
  selected?: boolean;
  /** How many options share the row. */
  quantity: number;
  fluid?: boolean;
  compact?: boolean;
  /**
   * "mini" also drops the minimum width of 200 pixels, which counts only when the row isn't fluid.
   */
  size?: "mini" | "medium";
}

/**
 * In pixels, the space between neighbours that the fluid width allows for.
 */
const gap = 10;

export function ButtonSelectOption({
  selected = false,
  quantity,
  fluid,
  compact,
  size = "medium",
  className,
  style,
  ...attributes
}: ButtonSelectOptionProps) {
  // All options and the gaps between them fill one row exactly. With 4 options each gets 25% less
  // 7.5px: the four give up 30px, which is the three gaps.
  const width: CSSProperties = fluid
    ? { width: `calc(${100 / quantity}% - ${(gap * (quantity - 1)) / quantity}px)` }
    : { minWidth: size === "mini" ? undefined : 200 };

  // The caller's `style` comes after the computed width and can replace it.
  return (
    <button
      type="button"
      aria-pressed={selected}
      className={joinClasses(
        styles.option,
        selected && styles.selected,
        compact && styles.compact,
        size === "mini" && styles.mini,
        className,
      )}
      style={{ ...width, ...style }}
      {...attributes}
    />
  );
}
