/*
 * Draws a row of option buttons and reports clicks, keeping no selection of its own. With `unique`
 * the selection is one value and a click passes on the clicked one; otherwise it is a list and a
 * click passes on a new list from `toggleItem`. A button looks chosen once the caller hands the
 * new selection back through the props.
 */
import { type ReactNode, type RefCallback, useId } from "react";
import { toggleItem } from "@/core/utilities/arrayHelpers";
import { fail } from "@/core/utilities/fail";
import { ButtonSelectContainer, ButtonSelectOption, ButtonSelectOptions } from "@/kit/buttons/buttonOptions";
import { FieldError } from "@/kit/fields/FieldError";
import { FieldLabel } from "@/kit/fields/FieldLabel";

interface ButtonSelectFieldCommonProps<Value> {
  /** The container's id. */
  name: string;
  label?: ReactNode;
  help?: ReactNode;
  options: readonly { value: Value; label: ReactNode; disabled?: boolean }[];
  disabled?: boolean;
  compact?: boolean;
  isControlCentered?: boolean;
  /** Fills the width. */
  fluid?: boolean;
  /** How many then share a row; all of them without it. */
  perRow?: number;
  error?: string;
  /** Lets a form lead the keyboard here when the choice is wrong. */
  ref?: RefCallback<{ focus: () => void }>;
}

/**
 * `unique` tells the two shapes apart. The selection and `onChange` are read through `props`
 * below, because the check on `props.unique` narrows their types there.
 */
type ButtonSelectFieldProps<Value> = ButtonSelectFieldCommonProps<Value> &
  (
    | { unique: true; value?: Value | null; values?: undefined; onChange: (value: Value) => void }
    | { unique?: false; value?: undefined; values: readonly Value[]; onChange: (values: Value[]) => void }
  );

/** A row of option buttons whose selection belongs to the form. */
export function ButtonSelectField<Value extends string | number>(props: ButtonSelectFieldProps<Value>) {
  const { name, label, help, options, disabled, compact, error } = props;
  // Without `perRow` the number of options is used, so five options share one row of five.
  const { isControlCentered = true, fluid = true, perRow = options.length } = props;
  const labelId = useId();

  // A null or absent single value equals no option, so nothing is selected then.
  const isSelected = (value: Value) => (props.unique ? props.value === value : getValues(props.values).includes(value));
  // Clicking the chosen option of a `unique` field reports the same value again; it doesn't clear
  // the choice.
  const handleClick = (value: Value) => {
    if (props.unique) props.onChange(value);
    else props.onChange(toggleItem(getValues(props.values), value));
  };

  return (
    <ButtonSelectContainer id={name} isControlCentered={isControlCentered}>
      {label && (
        <FieldLabel id={labelId}>
          {label}
          {"\u00a0"}
          {help}
        </FieldLabel>
      )}
      <ButtonSelectOptions fluid={fluid} aria-labelledby={label ? labelId : undefined}>
        {options.map((option, index) => (
          <ButtonSelectOption
            key={option.value}
            ref={index === 0 ? props.ref : undefined}
            selected={isSelected(option.value)}
            quantity={perRow}
            fluid={fluid}
            compact={compact}
            size={compact ? "mini" : "medium"}
            disabled={disabled || option.disabled}
            onClick={() => handleClick(option.value)}
          >
            {option.label}
          </ButtonSelectOption>
        ))}
      </ButtonSelectOptions>
      {error && <FieldError role="alert">{error}</FieldError>}
    </ButtonSelectContainer>
  );
}

/**
 * An empty list is a valid selection of nothing. An absent one goes to `fail`, so that a forgotten
 * prop isn't taken for an empty choice.
 */
function getValues<Value>(values: readonly Value[] | undefined) {
  return values ?? fail("A button select with several choices needs its values");
}
