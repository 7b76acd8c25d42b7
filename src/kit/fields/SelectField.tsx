import type { ReactNode, RefCallback } from "react";
import Select, { type GroupBase, type Props } from "react-select";
import { LabelledField } from "./LabelledField";
import { selectStyles } from "./selectStyles";
import { useSelectDefaults } from "./useSelectDefaults";
import { useTypedMark } from "./useTypedMark";

export interface LabelledSelectProps {
  id: string;
  /** A text, which may hold markup, or elements. */
  label?: ReactNode;
  className?: string;
  /** The error shows once the field was touched. */
  touched?: unknown;
  error?: string;
  /** Lets a form lead the keyboard here when the value is wrong. */
  ref?: RefCallback<{ focus: () => void }>;
}

export type SelectFieldProps<Option, IsMulti extends boolean, Group extends GroupBase<Option>> = LabelledSelectProps &
  Omit<Props<Option, IsMulti, Group>, "id" | "className">;

/** A labelled select outside the form library: its caller holds the value. */
export function SelectField<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
>({ id, label, className, touched, error, ref, onBlur, ...selectProps }: SelectFieldProps<Option, IsMulti, Group>) {
  const selectDefaults = useSelectDefaults();
  const typedMark = useTypedMark<Option, IsMulti, Group>({ ref, onBlur });

  return (
    <LabelledField
      id={id}
      label={label}
      error={touched && error ? { message: error } : undefined}
      className={className}
    >
      {(names) => (
        <Select<Option, IsMulti, Group>
          {...names}
          inputId={id}
          styles={selectStyles({ error, touched })}
          {...selectDefaults}
          {...typedMark}
          {...selectProps}
        />
      )}
    </LabelledField>
  );
}
