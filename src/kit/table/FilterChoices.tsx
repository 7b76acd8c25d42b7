/*
 * Draws a controlled group of radio inputs, each with an icon that mirrors its state. The chosen
 * value belongs to the caller: a click only reports through onChange, and the mark moves once a
 * new value comes back.
 */
import { useId } from "react";
import { RadioEmptyIcon } from "@/kit/icons/RadioEmptyIcon";
import { RadioSelectedIcon } from "@/kit/icons/RadioSelectedIcon";
import styles from "./FilterChoices.module.css";

interface FilterChoicesProps<Value extends string> {
  /** Says what is chosen. */
  label: string;
  options: readonly { value: Value; label: string }[];
  value: Value | undefined;
  onChange: (value: Value) => void;
}

/** One choice among a few, in the box of a filter. */
export function FilterChoices<Value extends string>({ label, options, value, onChange }: FilterChoicesProps<Value>) {
  // Radios with the same name exclude each other across a form, so each instance needs its own.
  const name = useId();

  return (
    <div role="radiogroup" aria-label={label} className={styles.choices}>
      {options.map((option) => {
        // While value is undefined no option matches, and the group starts with nothing chosen.
        const isChosen = option.value === value;
        const Icon = isChosen ? RadioSelectedIcon : RadioEmptyIcon;
        return (
          <label key={option.value} className={styles.choice}>
            <input type="radio" name={name} checked={isChosen} onChange={() => onChange(option.value)} />
            <Icon width={20} height={20} />
            {option.label}
          </label>
        );
      })}
    </div>
  );
}
