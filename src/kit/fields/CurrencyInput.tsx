import { type ChangeEvent, type ComponentProps, type FocusEvent, type ReactNode, useId } from "react";
import { type FieldValues, useController } from "react-hook-form";
import { type AmountMaskOptions, maskAmount, readCents, showCents } from "./amountMask";
import { ControlLabel } from "./ControlLabel";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import styles from "./TextControl.module.css";

type CurrencyInputProps<Values extends FieldValues> = FormFieldProps<Values> &
  Omit<ComponentProps<"input">, keyof FormFieldProps<Values> | "ref"> & {
    icon?: ReactNode;
    maskOptions?: AmountMaskOptions;
  };

/** An amount typed in dollars and held by the form in whole cents. Stands inside the form's provider. */
export function CurrencyInput<Values extends FieldValues>({
  name,
  label,
  icon,
  rules,
  register: _register,
  errors,
  className,
  maskOptions,
  onChange,
  onBlur,
  ...inputProps
}: CurrencyInputProps<Values>) {
  const { field } = useController({ name, rules });
  const uniqueId = useId();
  const error = findFieldError(errors, name);

  // The box keeps its own text: "$12." and "$12.0" are the same number of cents.
  const handleChange = (event: ChangeEvent<HTMLInputElement>) => {
    const { target } = event;
    const caret = target.selectionStart ?? target.value.length;
    const charactersAfterCaret = target.value.length - caret;
    target.value = maskAmount(target.value, maskOptions);
    // A suffix is no place to type at: there the Backspace key would take nothing away.
    const end = target.value.length - (maskOptions?.suffix?.length ?? 0);
    const position = Math.max(Math.min(target.value.length - charactersAfterCaret, end), 0);
    target.setSelectionRange(position, position);
    field.onChange(readCents(target.value, maskOptions));
    onChange?.(event);
  };
  const handleBlur = (event: FocusEvent<HTMLInputElement>) => {
    field.onBlur();
    onBlur?.(event);
  };

  return (
    <FieldContainer className={className}>
      {label && (
        <ControlLabel id={`${uniqueId}label`} htmlFor={name}>
          {label}
        </ControlLabel>
      )}
      <div className={styles.frame}>
        <input
          id={name}
          name={name}
          inputMode="decimal"
          aria-labelledby={label ? `${uniqueId}label` : undefined}
          aria-describedby={error ? `${uniqueId}error` : undefined}
          aria-invalid={error ? "true" : "false"}
          defaultValue={showCents(field.value, maskOptions)}
          onClick={(event) => event.currentTarget.select()}
          {...inputProps}
          autoComplete="off"
          ref={field.ref}
          className={styles.control}
          onChange={handleChange}
          onBlur={handleBlur}
        />
        {icon && <span className={styles.icon}>{icon}</span>}
      </div>
      {error && (
        <FieldError id={`${uniqueId}error`} role="alert">
          {error.message}
        </FieldError>
      )}
    </FieldContainer>
  );
}
