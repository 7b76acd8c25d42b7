import { useId } from "react";
import { type FieldValues, useController } from "react-hook-form";
import Select, { type GroupBase, type Props } from "react-select";
import { getPlatform } from "@/core/getPlatform";
import { ControlLabel } from "./ControlLabel";
import { FieldContainer } from "./FieldContainer";
import { FieldError } from "./FieldError";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import { selectStyles } from "./selectStyles";
import { useSelectTexts } from "./useSelectTexts";

type FormSelectFieldProps<
  Option,
  IsMulti extends boolean,
  Group extends GroupBase<Option>,
  Values extends FieldValues,
> = FormFieldProps<Values> &
  Omit<Props<Option, IsMulti, Group>, keyof FormFieldProps<Values> | "id" | "styles" | "inputId" | "onFocus">;

/** A select whose form value is the chosen option. Stands inside the form's provider. */
export function FormSelectField<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
  Values extends FieldValues = FieldValues,
>({
  name,
  label,
  rules,
  register: _register,
  errors,
  className,
  onChange,
  ...selectProps
}: FormSelectFieldProps<Option, IsMulti, Group, Values>) {
  const { field } = useController({ name, rules });
  const labelId = useId();
  const selectTexts = useSelectTexts();
  const error = findFieldError(errors, name);

  return (
    <FieldContainer className={className}>
      {label && (
        <ControlLabel id={labelId} htmlFor={name}>
          {label}
        </ControlLabel>
      )}
      <Select<Option, IsMulti, Group>
        aria-labelledby={label ? labelId : undefined}
        aria-invalid={Boolean(error)}
        menuPortalTarget={document.body}
        isSearchable={getPlatform() === "web"}
        // Without a value at all the widget would keep a choice of its own after the form was reset.
        value={field.value ?? null}
        {...selectTexts}
        {...selectProps}
        ref={field.ref}
        name={name}
        inputId={name}
        styles={selectStyles({ error, touched: true })}
        onBlur={field.onBlur}
        onChange={(option, action) => {
          field.onChange(option);
          onChange?.(option, action);
        }}
      />
      {error && <FieldError role="alert">{error.message}</FieldError>}
    </FieldContainer>
  );
}
