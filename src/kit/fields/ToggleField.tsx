/*
 * Binds a `Toggle` to a form value through `useController`, with its label beside it and its error
 * below. The form holds the state; the switch only shows it and reports changes.
 */
import { useId } from "react";
import { type FieldValues, useController } from "react-hook-form";
import { RichText } from "@/kit/RichText";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CheckableField.module.css";
import { FieldError } from "./FieldError";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import { Toggle } from "./Toggle";

/**
 * `register` is accepted like in other fields but not used, because the controller does the
 * registering.
 */
interface ToggleFieldProps<Values extends FieldValues> extends FormFieldProps<Values> {
  /** Called with the new state once the form holds it. */
  onChange?: (isOn: boolean) => void;
}

/** A yes or no that takes effect like a light switch. Stands inside the form's provider. */
export function ToggleField<Values extends FieldValues>({
  name,
  label,
  rules,
  register: _register,
  errors,
  className,
  onChange,
}: ToggleFieldProps<Values>) {
  // Finds the form through its provider, and supplies the value, the handlers and the ref by which
  // the form can focus the switch.
  const { field } = useController({ name, rules });
  const errorId = useId();
  // Also decides whether `errorId` is referred to, so the switch never points to an element that
  // is not there.
  const error = findFieldError(errors, name);

  return (
    <div className={joinClasses(styles.field, className)}>
      <label htmlFor={name} className={styles.toggle}>
        <Toggle
          id={name}
          name={name}
          ref={field.ref}
          aria-invalid={error ? "true" : undefined}
          aria-describedby={error ? errorId : undefined}
          isOn={Boolean(field.value)}
          onBlur={field.onBlur}
          onChange={(isOn) => {
            // This order lets the caller's handler read the new state from the form.
            field.onChange(isOn);
            onChange?.(isOn);
          }}
        />
        {label && <span>{typeof label === "string" ? <RichText>{label}</RichText> : label}</span>}
      </label>
      {error && (
        <FieldError id={errorId} role="alert">
          {error.message}
        </FieldError>
      )}
    </div>
  );
}
