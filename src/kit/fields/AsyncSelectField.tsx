import { useId } from "react";
import type { GroupBase } from "react-select";
import AsyncSelect, { type AsyncProps } from "react-select/async";
import { ControlLabel } from "./ControlLabel";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";
import type { LabelledSelectProps } from "./SelectField";
import { selectStyles } from "./selectStyles";
import { useSelectTexts } from "./useSelectTexts";

export type AsyncSelectFieldProps<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
> = LabelledSelectProps & Omit<AsyncProps<Option, IsMulti, Group>, "id" | "className">;

/** A select whose options come from the caller's `loadOptions` for each typed text. */
export function AsyncSelectField<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
>({ id, label, className, touched, error, ...selectProps }: AsyncSelectFieldProps<Option, IsMulti, Group>) {
  const labelId = useId();
  const selectTexts = useSelectTexts();

  return (
    <FieldContainer className={className}>
      <ControlLabel id={labelId} htmlFor={id}>
        {label}
      </ControlLabel>
      <AsyncSelect<Option, IsMulti, Group>
        inputId={id}
        aria-labelledby={label ? labelId : undefined}
        aria-invalid={Boolean(touched && error)}
        styles={selectStyles({ error, touched })}
        {...selectTexts}
        {...selectProps}
      />
      {touched && error ? <FieldError role="alert">{error}</FieldError> : null}
    </FieldContainer>
  );
}
