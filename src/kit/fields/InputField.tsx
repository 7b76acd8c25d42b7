import { type ChangeEvent, type ComponentProps, type FocusEvent, type ReactNode, useId } from "react";
import type { FieldValues } from "react-hook-form";
import { ControlLabel } from "./ControlLabel";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import styles from "./TextControl.module.css";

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
  const uniqueId = useId();
  const error = findFieldError(errors, name);
  const registration = register?.(name, rules);

  const handleChange = (event: ChangeEvent<HTMLInputElement>) => {
    registration?.onChange(event);
    onChange?.(event);
  };
  const handleBlur = (event: FocusEvent<HTMLInputElement>) => {
    registration?.onBlur(event);
    onBlur?.(event);
  };

  return (
    <FieldContainer className={className}>
      {label && (
        <ControlLabel id={`${uniqueId}label`} htmlFor={id}>
          {label}
        </ControlLabel>
      )}
      <div className={styles.frame}>
        <input
          aria-labelledby={label ? `${uniqueId}label` : undefined}
          aria-describedby={error ? `${uniqueId}error` : undefined}
          aria-invalid={error ? "true" : "false"}
          {...inputProps}
          id={id}
          name={name}
          ref={registration?.ref}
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
