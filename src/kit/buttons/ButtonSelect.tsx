/*
 * Shows options as a row of buttons and holds which of them are selected. A click goes through
 * `handleClick` to `select`, which works out the next selection from the current one and the two
 * modes; the result is stored and handed to `onChange`. The parts drawn come from `buttonOptions`,
 * which keep no state. The caller's list of initial values is read at the first render, and again
 * whenever the selection is empty.
 */
import { type ComponentProps, type ReactNode, useId, useState } from "react";
import { toggleItem } from "@/core/utilities/arrayHelpers";
import { FieldError } from "@/kit/fields/FieldError";
import { FieldLabel } from "@/kit/fields/FieldLabel";
import { ButtonSelectContainer, ButtonSelectOption, ButtonSelectOptions } from "./buttonOptions";

interface ButtonSelectOptionRecord<Value> {
  /**
   * Compared by identity: an object must be the same reference in `options` and in the selection,
   * or its button won't look selected.
   */
  value: Value;
  label: string;
  icon?: ReactNode;
  disabled?: boolean;
}

interface ButtonSelectProps<Value> extends Omit<ComponentProps<"div">, "onChange"> {
  /** The container's id. */
  name?: string;
  label?: string;
  help?: ReactNode;
  options: readonly ButtonSelectOptionRecord<Value>[];
  initialSelectedValues: readonly Value[];
  /**
   * Gets the whole new selection, not the clicked value. It isn't called when an empty selection
   * is refilled.
   */
  onChange?: (selectedValues: Value[]) => void;
  /** One choice, which stays when it is clicked again. */
  unique?: boolean;
  /** One choice, which a second click takes back. */
  isToggle?: boolean;
  loading?: boolean;
  isControlCentered?: boolean;
  compact?: boolean;
  fluid?: boolean;
  error?: string;
}

/**
 * A row of option buttons that keeps its selection itself. An emptied selection takes `initialSelectedValues` again, so
 * callers pass the form's live value there.
 */
export function ButtonSelect<Value>({
  name,
  label,
  help,
  options,
  initialSelectedValues,
  onChange,
  unique = false,
  isToggle = false,
  loading = false,
  isControlCentered = true,
  compact = false,
  fluid = true,
  error,
  ...attributes
}: ButtonSelectProps<Value>) {
  const [selectedValues, setSelectedValues] = useState<readonly Value[]>(initialSelectedValues);
  const labelId = useId();

  // Set while rendering, so React renders again before anything is painted. The check that the
  // initial values aren't empty ends this; without it two empty lists would loop. With a fixed,
  // non-empty list here, a selection can't stay empty.
  if (selectedValues.length === 0 && initialSelectedValues.length > 0) setSelectedValues(initialSelectedValues);

  const handleClick = (value: Value) => {
    const newValues = select(selectedValues, value, { unique, isToggle });
    setSelectedValues(newValues);
    onChange?.(newValues);
  };

  return (
    <ButtonSelectContainer id={name} isControlCentered={isControlCentered} {...attributes}>
      {label && (
        <FieldLabel id={labelId}>
          {label}
          {help}
        </FieldLabel>
      )}
      <ButtonSelectOptions fluid={fluid} aria-labelledby={label ? labelId : undefined}>
        {options.map((option) => (
          <ButtonSelectOption
            key={getKey(option.value)}
            selected={selectedValues.includes(option.value)}
            quantity={options.length}
            fluid={fluid}
            compact={compact}
            disabled={loading || option.disabled}
            onClick={() => handleClick(option.value)}
          >
            {option.icon}
            {option.label}
          </ButtonSelectOption>
        ))}
      </ButtonSelectOptions>
      {error && <FieldError role="alert">{error}</FieldError>}
    </ButtonSelectContainer>
  );
}

/**
 * `isToggle` wins over `unique`. With A selected, a click on B gives [B] in both modes; without
 * either, B is toggled and A is left to stand.
 */
function select<Value>(selected: readonly Value[], value: Value, { unique, isToggle }: Record<string, boolean>) {
  if (isToggle) return selected.includes(value) ? toggleItem(selected, value) : [value];
  return unique ? [value] : toggleItem(selected, value);
}

/**
 * React needs a string or number as key, so other values are written as JSON. Two options must not
 * give the same text: 1 and "1" would collide.
 */
function getKey(value: unknown) {
  return typeof value === "string" || typeof value === "number" ? value : JSON.stringify(value);
}
