import type { GroupBase } from "react-select";
import AsyncSelect, { type AsyncProps } from "react-select/async";
import { LabelledField } from "./LabelledField";
import type { LabelledSelectProps } from "./SelectField";
import { selectStyles } from "./selectStyles";
import { useSelectDefaults } from "./useSelectDefaults";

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
  const selectDefaults = useSelectDefaults();

  return (
    <LabelledField
      id={id}
      label={label}
      error={touched && error ? { message: error } : undefined}
      className={className}
    >
      {(names) => (
        <AsyncSelect<Option, IsMulti, Group>
          {...names}
          inputId={id}
          styles={selectStyles({ error, touched })}
          {...selectDefaults}
          {...selectProps}
        />
      )}
    </LabelledField>
  );
}
