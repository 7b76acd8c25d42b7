/*
 * Draws a labelled text area, the counterpart of `InputField` for longer text. It shares that
 * field's styles and its way of serving both a form's `register` and the caller's own handlers.
 */
import type { ComponentProps } from "react";
import type { FieldValues } from "react-hook-form";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import { LabelledField } from "./LabelledField";
import styles from "./TextControl.module.css";

type TextAreaFieldProps<Values extends FieldValues> = FormFieldProps<Values> &
  Omit<ComponentProps<"textarea">, keyof FormFieldProps<Values> | "ref">;

/**
 * `id` falls back to the form name; give another one when two forms on a page have a field of the
 * same name.
 */
export function TextAreaField<Values extends FieldValues>({
  name,
  label,
  rules,
  register,
  errors,
  className,
  id = name,
  onChange,
  onBlur,
  ...textAreaProps
}: TextAreaFieldProps<Values>) {
  // Registers anew on each render, which react-hook-form expects; undefined without `register`.
  const registration = register?.(name, rules);

  return (
    <LabelledField id={id} label={label} error={findFieldError(errors, name)} className={className}>
      {(names) => (
        <textarea
          {...names}
          {...textAreaProps}
          id={id}
          name={name}
          ref={registration?.ref}
          className={styles.control}
          onChange={(event) => {
            // Form first, caller second, so that the caller's handler finds the new text in the
            // form.
            registration?.onChange(event);
            onChange?.(event);
          }}
          onBlur={(event) => {
            registration?.onBlur(event);
            onBlur?.(event);
          }}
        />
      )}
    </LabelledField>
  );
}
