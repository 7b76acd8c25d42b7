/*
 * Wraps the shared Checkbox for use in a cell and hands the caller's onChange the new state as a
 * second argument, next to the event.
 */
import { type ChangeEvent, type ComponentProps, useId } from "react";
import { Checkbox } from "@/kit/fields/Checkbox";
import styles from "./TableCheckbox.module.css";

interface TableCheckboxProps {
  checkboxProps: Omit<ComponentProps<typeof Checkbox>, "onChange"> & {
    onChange?: (event: ChangeEvent<HTMLInputElement>, change: { checked: boolean }) => void;
  };
}

/** A box to tick in a cell. */
export function TableCheckbox({ checkboxProps: { onChange, ...checkboxProps } }: TableCheckboxProps) {
  // This id is a default: one in checkboxProps is spread later and replaces it.
  const id = useId();
  return (
    <div className={styles.cell}>
      <Checkbox id={id} {...checkboxProps} onChange={(event) => onChange?.(event, { checked: event.target.checked })} />
    </div>
  );
}
