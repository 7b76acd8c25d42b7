/*
 * Binds `Checkbox` to a form of react-hook-form and draws the form's error below it. The form's
 * value decides whether the box is checked, and a change goes to the form before the caller hears
 * of it. The error isn't handed to `Checkbox`, which would hold it back until touched.
 */
import { type ComponentProps, type CSSProperties, useId } from "react";
import { type FieldValues, useController } from "react-hook-form";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CheckableField.module.css";
import { Checkbox } from "./Checkbox";
import { FieldError } from "./FieldError";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";

type CheckboxFieldProps<Values extends FieldValues> = FormFieldProps<Values> &
  Omit<ComponentProps<typeof Checkbox>, keyof FormFieldProps<Values> | "ref" | "touched" | "error"> & {
    css?: CSSProperties;
  };

/** Stands inside the form's provider. */
export function CheckboxField<Values extends FieldValues>({
  name,
  rules,
  register: _register,
  errors,
  className,
  css,
  onChange,
  ...checkboxProps
}: CheckboxFieldProps<Values>) {
  const { field } = useController({ name, rules });
  const errorId = useId();
  const error = findFieldError(errors, name);

  return (
    <div className={joinClasses(styles.field, className)} style={css}>
      <Checkbox
        id={name}
        aria-describedby={error ? errorId : undefined}
        aria-invalid={error ? "true" : undefined}
        {...checkboxProps}
        name={name}
        ref={field.ref}
        checked={Boolean(field.value)}
        onBlur={field.onBlur}
        onChange={(event) => {
          // The form gets the boolean, not the event. It comes first, so a caller's handler that
          // reads the form finds the new value.
          field.onChange(event.target.checked);
          onChange?.(event);
        }}
      />
      {error && (
        <FieldError id={errorId} role="alert">
          {error.message}
        </FieldError>
      )}
    </div>
  );
}
