import { type ChangeEvent, type ComponentProps, useId } from "react";
import { Checkbox } from "@/kit/fields/Checkbox";
import { useFirstClicks } from "@/kit/modals/useFirstClicks";
import styles from "./TableCheckbox.module.css";

interface TableCheckboxProps {
  checkboxProps: Omit<ComponentProps<typeof Checkbox>, "onChange"> & {
    onChange?: (event: ChangeEvent<HTMLInputElement>, change: { checked: boolean }) => void;
  };
}

/** A box to tick in a cell. */
export function TableCheckbox({ checkboxProps: { onChange, ...checkboxProps } }: TableCheckboxProps) {
  const id = useId();
  // A tick may take its row out of the list: the second click of a double click would tick the next one as well.
  const firstClicks = useFirstClicks();
  return (
    <div className={styles.cell} {...firstClicks}>
      <Checkbox id={id} {...checkboxProps} onChange={(event) => onChange?.(event, { checked: event.target.checked })} />
    </div>
  );
}
