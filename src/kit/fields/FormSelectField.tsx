/*
 * Ties a react-select to a form value through `useController`, so the form holds the whole option
 * object, or what the select reports for several. The error found under the field's name colours
 * the select and appears below it.
 */
import { type FieldValues, useController } from "react-hook-form";
import Select, { type GroupBase, type Props } from "react-select";
import { getPlatform } from "@/core/getPlatform";
import type { FormFieldProps } from "./FormFieldProps";
import { findFieldError } from "./findFieldError";
import { LabelledField } from "./LabelledField";
import { selectStyles } from "./selectStyles";
import { useSelectDefaults } from "./useSelectDefaults";
import { useTypedMark } from "./useTypedMark";

/**
 * The props left out are those the field sets itself: focus and blur belong to `useTypedMark`,
 * which passes the blur on to the form.
 */
type FormSelectFieldProps<
  Option,
  IsMulti extends boolean,
  Group extends GroupBase<Option>,
  Values extends FieldValues,
> = FormFieldProps<Values> &
  Omit<
    Props<Option, IsMulti, Group>,
    keyof FormFieldProps<Values> | "id" | "styles" | "inputId" | "onFocus" | "onBlur"
  >;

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
  const selectDefaults = useSelectDefaults();
  const typedMark = useTypedMark<Option, IsMulti, Group>({ ref: field.ref, onBlur: field.onBlur });
  const error = findFieldError(errors, name);

  // The order of the spreads below matters: the caller's props replace the defaults, but name, id,
  // styles and the change handler come last and cannot be replaced.
  return (
    <LabelledField id={name} label={label} error={error} className={className}>
      {(names) => (
        <Select<Option, IsMulti, Group>
          {...names}
          isSearchable={getPlatform() === "web"}
          // Without a value at all the widget would keep a choice of its own after the form was reset.
          value={field.value ?? null}
          {...selectDefaults}
          {...typedMark}
          {...selectProps}
          name={name}
          inputId={name}
          styles={selectStyles({ error, touched: true })}
          onChange={(option, action) => {
            // The form is told first, so a caller's handler that reads the form finds the new
            // choice there.
            field.onChange(option);
            onChange?.(option, action);
          }}
        />
      )}
    </LabelledField>
  );
}
