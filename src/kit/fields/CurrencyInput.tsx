import { type ChangeEvent, type ComponentProps, type ReactNode, useLayoutEffect, useRef } from "react";
import { type FieldValues, useController } from "react-hook-form";
import { maskAmount, readCents, showCents } from "./amountMask";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import { LabelledField } from "./LabelledField";
import styles from "./TextControl.module.css";

type CurrencyInputProps<Values extends FieldValues> = FormFieldProps<Values> &
  Omit<ComponentProps<"input">, keyof FormFieldProps<Values> | "ref"> & {
    icon?: ReactNode;
    allowNegative?: boolean;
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
  id = name,
  allowNegative,
  onChange,
  onBlur,
  ...inputProps
}: CurrencyInputProps<Values>) {
  const { field } = useController({ name, rules });
  const box = useRef<HTMLInputElement>(null);

  // The form may have got another amount from elsewhere.
  useLayoutEffect(() => {
    const input = box.current;
    if (input && readCents(input.value) !== (field.value ?? 0)) input.value = showCents(field.value, { allowNegative });
  }, [field.value, allowNegative]);

  // The box keeps its own text: "$12." and "$12.0" are the same number of cents.
  const handleChange = (event: ChangeEvent<HTMLInputElement>) => {
    const { target } = event;
    const caret = target.selectionStart ?? target.value.length;
    const charactersAfterCaret = target.value.length - caret;
    target.value = maskAmount(target.value, { allowNegative });
    const position = Math.max(target.value.length - charactersAfterCaret, 0);
    target.setSelectionRange(position, position);
    field.onChange(readCents(target.value));
    onChange?.(event);
  };

  return (
    <LabelledField id={id} label={label} error={findFieldError(errors, name)} className={className}>
      {(names) => (
        <div className={styles.frame}>
          <input
            {...names}
            id={id}
            name={name}
            inputMode="decimal"
            defaultValue={showCents(field.value, { allowNegative })}
            onClick={(event) => event.currentTarget.select()}
            {...inputProps}
            autoComplete="off"
            ref={(input) => {
              box.current = input;
              field.ref(input);
            }}
            className={styles.control}
            onChange={handleChange}
            onBlur={(event) => {
              field.onBlur();
              onBlur?.(event);
            }}
          />
          {icon && <span className={styles.icon}>{icon}</span>}
        </div>
      )}
    </LabelledField>
  );
}
