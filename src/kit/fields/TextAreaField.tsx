import { type ChangeEvent, type ComponentProps, type FocusEvent, useId } from "react";
import type { FieldValues } from "react-hook-form";
import { ControlLabel } from "./ControlLabel";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldErrorByKey } from "./findFieldError";
import styles from "./TextControl.module.css";

type TextAreaFieldProps<Values extends FieldValues> = FormFieldProps<Values> &
  Omit<ComponentProps<"textarea">, keyof FormFieldProps<Values> | "ref">;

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
  const uniqueId = useId();
  const error = findFieldErrorByKey(errors, name);
  const registration = register?.(name, rules);

  const handleChange = (event: ChangeEvent<HTMLTextAreaElement>) => {
    registration?.onChange(event);
    onChange?.(event);
  };
  const handleBlur = (event: FocusEvent<HTMLTextAreaElement>) => {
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
      <textarea
        aria-labelledby={label ? `${uniqueId}label` : undefined}
        aria-describedby={error ? `${uniqueId}error` : undefined}
        aria-invalid={error ? "true" : "false"}
        {...textAreaProps}
        id={id}
        name={name}
        ref={registration?.ref}
        className={styles.control}
        onChange={handleChange}
        onBlur={handleBlur}
      />
      {error && (
        <FieldError id={`${uniqueId}error`} role="alert">
          {error.message}
        </FieldError>
      )}
    </FieldContainer>
  );
}
