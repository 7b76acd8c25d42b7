import { type ComponentType, createElement, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { GroupBase } from "react-select";
import CreatableSelect, { type CreatableProps } from "react-select/creatable";
import { LabelledField } from "./LabelledField";
import type { LabelledSelectProps } from "./SelectField";
import { selectStyles } from "./selectStyles";
import { useSelectDefaults } from "./useSelectDefaults";

type CreatableSelectFieldProps<Option, IsMulti extends boolean, Group extends GroupBase<Option>> = Omit<
  LabelledSelectProps,
  "label"
> &
  Omit<CreatableProps<Option, IsMulti, Group>, "id" | "className"> & {
    /** A text, which may hold markup, or a component that draws it. */
    label: string | ComponentType;
  };

/** A select that also offers to create what was typed. */
export function CreatableSelectField<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
>({ id, label, className, touched, error, ...selectProps }: CreatableSelectFieldProps<Option, IsMulti, Group>) {
  const { t } = useTranslation("common");
  const selectDefaults = useSelectDefaults();
  const caption: ReactNode = typeof label === "string" ? label : createElement(label);

  return (
    <LabelledField
      id={id}
      label={caption}
      error={touched && error ? { message: error } : undefined}
      className={className}
    >
      {(names) => (
        <CreatableSelect<Option, IsMulti, Group>
          {...names}
          inputId={id}
          styles={selectStyles({ error, touched })}
          formatCreateLabel={(value) => t("create", { value })}
          {...selectDefaults}
          {...selectProps}
        />
      )}
    </LabelledField>
  );
}
