/*
 * Draws a labelled input that works with a form's `register` or without one. With it, the form
 * reads the element through its ref and hears changes and blurs before the caller does. Without
 * it, the caller's own props run the input.
 */
import type { ComponentProps, ReactNode } from "react";
import type { FieldValues } from "react-hook-form";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import { LabelledField } from "./LabelledField";
import { leaveOnWheel } from "./leaveOnWheel";
import styles from "./TextControl.module.css";

/**
 * `ref` is left out because the registration needs it to reach the element.
 */
type InputFieldProps<Values extends FieldValues> = FormFieldProps<Values> &
  Omit<ComponentProps<"input">, keyof FormFieldProps<Values> | "ref"> & {
    /** Stands inside the frame, after the text. */
    icon?: ReactNode;
  };

export function InputField<Values extends FieldValues>({
  name,
  label,
  rules,
  register,
  errors,
  className,
  icon,
  id = name,
  onChange,
  onBlur,
  ...inputProps
}: InputFieldProps<Values>) {
  // Undefined when no `register` is given; `rules` then have no effect, and the handlers below
  // call only the caller's.
  const registration = register?.(name, rules);

  return (
    <LabelledField id={id} label={label} error={findFieldError(errors, name)} className={className}>
      {(names) => (
        <div className={styles.frame}>
          <input
            {...names}
            onWheel={inputProps.type === "number" ? leaveOnWheel : undefined}
            {...inputProps}
            id={id}
            name={name}
            ref={registration?.ref}
            className={styles.control}
            onChange={(event) => {
              // The caller's handlers are taken out of `inputProps` and called here, since either
              // one alone would silence the other.
              registration?.onChange(event);
              onChange?.(event);
            }}
            onBlur={(event) => {
              registration?.onBlur(event);
              onBlur?.(event);
            }}
          />
          {icon && <span className={styles.icon}>{icon}</span>}
        </div>
      )}
    </LabelledField>
  );
}
