/*
 * Draws a checkbox that is announced as a switch and reports its new state as a boolean. It keeps
 * no state: `isOn` decides what shows.
 */
import type { ComponentProps } from "react";
import styles from "./Toggle.module.css";

interface ToggleProps extends Omit<ComponentProps<"input">, "type" | "role" | "checked" | "onChange"> {
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

/** A light switch alone. In a form stands `ToggleField`. */
export function Toggle({ isOn, onChange, ...attributes }: ToggleProps) {
  return (
    <input
      {...attributes}
      type="checkbox"
      role="switch"
      className={styles.switch}
      checked={isOn}
      aria-checked={isOn}
      onChange={(event) => onChange(event.target.checked)}
    />
  );
}
