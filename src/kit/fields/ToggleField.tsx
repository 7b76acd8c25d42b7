import { type CSSProperties, useId } from "react";
import { type FieldValues, useController } from "react-hook-form";
import { RichText } from "@/kit/RichText";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CheckableField.module.css";
import { FieldError } from "./FieldError";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldErrorByKey } from "./findFieldError";
import { Toggle } from "./Toggle";

interface ToggleFieldProps<Values extends FieldValues> extends FormFieldProps<Values> {
  disabled?: boolean;
  /** Called with the new state once the form holds it. */
  onChange?: (isOn: boolean) => void;
  css?: CSSProperties;
}

/** A yes or no that takes effect like a light switch. Stands inside the form's provider. */
export function ToggleField<Values extends FieldValues>({
  name,
  label,
  rules,
  register: _register,
  errors,
  className,
  css,
  onChange,
  ...inputProps
}: ToggleFieldProps<Values>) {
  const { field } = useController({ name, rules });
  const errorId = useId();
  const error = findFieldErrorByKey(errors, name);

  return (
    <div className={joinClasses(styles.field, className)} style={css}>
      <label htmlFor={name} className={styles.toggle}>
        <Toggle
          {...inputProps}
          id={name}
          name={name}
          ref={field.ref}
          aria-invalid={error ? "true" : undefined}
          aria-describedby={error ? errorId : undefined}
          isOn={Boolean(field.value)}
          onBlur={field.onBlur}
          onChange={(isOn) => {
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
