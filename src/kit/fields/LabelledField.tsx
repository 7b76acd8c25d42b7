import { type ReactNode, useId } from "react";
import { ControlLabel } from "./ControlLabel";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";

/** Tell assistive technology which label and which error are the control's. */
interface ControlNames {
  "aria-labelledby"?: string;
  "aria-describedby"?: string;
  "aria-invalid": boolean;
}

interface LabelledFieldProps {
  /** The id of the control. */
  id: string;
  label?: ReactNode;
  error?: { message?: string };
  className?: string;
  children: (names: ControlNames) => ReactNode;
}

/** A control between its label and its error. */
export function LabelledField({ id, label, error, className, children }: LabelledFieldProps) {
  const uniqueId = useId();
  const labelId = label ? `${uniqueId}label` : undefined;
  const errorId = error ? `${uniqueId}error` : undefined;

  return (
    <FieldContainer className={className}>
      {label && (
        <ControlLabel id={labelId} htmlFor={id}>
          {label}
        </ControlLabel>
      )}
      {children({ "aria-labelledby": labelId, "aria-describedby": errorId, "aria-invalid": Boolean(error) })}
      {error && (
        <FieldError id={errorId} role="alert">
          {error.message}
        </FieldError>
      )}
    </FieldContainer>
  );
}
