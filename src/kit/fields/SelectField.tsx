import { type ReactNode, useId } from "react";
import Select, { type GroupBase, type Props } from "react-select";
import { ControlLabel } from "./ControlLabel";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";
import { selectStyles } from "./selectStyles";
import { useSelectTexts } from "./useSelectTexts";

export interface LabelledSelectProps {
  id: string;
  /** A text, which may hold markup, or elements. */
  label?: ReactNode;
  className?: string;
  /** The error shows once the field was touched. */
  touched?: unknown;
  error?: string;
}

export type SelectFieldProps<Option, IsMulti extends boolean, Group extends GroupBase<Option>> = LabelledSelectProps &
  Omit<Props<Option, IsMulti, Group>, "id" | "className">;

/** A labelled select outside the form library: its caller holds the value. */
export function SelectField<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
>({ id, label, className, touched, error, ...selectProps }: SelectFieldProps<Option, IsMulti, Group>) {
  const labelId = useId();
  const selectTexts = useSelectTexts();

  return (
    <FieldContainer className={className}>
      {label && (
        <ControlLabel id={labelId} htmlFor={id}>
          {label}
        </ControlLabel>
      )}
      <Select<Option, IsMulti, Group>
        inputId={id}
        aria-labelledby={label ? labelId : undefined}
        aria-invalid={Boolean(touched && error)}
        menuPortalTarget={document.body}
        styles={selectStyles({ error, touched })}
        {...selectTexts}
        {...selectProps}
      />
      {touched && error ? <FieldError role="alert">{error}</FieldError> : null}
    </FieldContainer>
  );
}
