/*
 * Draws a checkbox inside its own label, so a click on the text toggles the box without matching
 * ids. The remaining props go to the input, while `className` goes to the container around it.
 */
import { type ComponentProps, type ReactNode, useId } from "react";
import { RichText } from "@/kit/RichText";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Checkbox.module.css";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";

interface CheckboxProps extends ComponentProps<"input"> {
  /** A text, which may hold markup, or elements. */
  label?: ReactNode;
  hasWarning?: boolean;
  touched?: boolean;
  error?: string;
}

export function Checkbox({ label, hasWarning, touched, error, className, ...inputProps }: CheckboxProps) {
  const errorId = useId();
  // An error stays hidden until the field is touched. The same flag drives the message and the two
  // aria attributes, so the input doesn't point at a message that isn't drawn.
  const isErrorShown = Boolean(touched && error);

  return (
    <FieldContainer className={className}>
      <label className={joinClasses(styles.row, hasWarning && styles.warning)}>
        <input
          aria-invalid={isErrorShown || undefined}
          aria-describedby={isErrorShown ? errorId : undefined}
          {...inputProps}
          type="checkbox"
          className={styles.box}
        />
        {label && (
          <span className={styles.text}>{typeof label === "string" ? <RichText>{label}</RichText> : label}</span>
        )}
      </label>
      {isErrorShown && <FieldError id={errorId}>{error}</FieldError>}
    </FieldContainer>
  );
}
