import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { GroupBase, OptionsOrGroups } from "react-select";
import AsyncSelect, { type AsyncProps } from "react-select/async";
import { reportError } from "@/core/errorReporting/reportError";
import { LabelledField } from "./LabelledField";
import type { LabelledSelectProps } from "./SelectField";
import { selectStyles } from "./selectStyles";
import { useSelectDefaults } from "./useSelectDefaults";

export type AsyncSelectFieldProps<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
> = LabelledSelectProps &
  Omit<AsyncProps<Option, IsMulti, Group>, "id" | "className" | "loadOptions"> & {
    loadOptions: (text: string) => Promise<OptionsOrGroups<Option, Group>>;
  };

/** A select whose options come from the caller's `loadOptions` for each typed text. It tells when they fail to come. */
export function AsyncSelectField<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
>({
  id,
  label,
  className,
  touched,
  error,
  loadOptions,
  ...selectProps
}: AsyncSelectFieldProps<Option, IsMulti, Group>) {
  const { t } = useTranslation("common");
  const selectDefaults = useSelectDefaults();
  const [hasFailed, setHasFailed] = useState(false);

  const search = async (text: string) => {
    try {
      const options = await loadOptions(text);
      setHasFailed(false);
      return options;
    } catch (failure) {
      reportError(failure);
      setHasFailed(true);
      throw failure;
    }
  };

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
          {...(hasFailed && { noOptionsMessage: () => t("unexpectedError") })}
          {...selectProps}
          loadOptions={search}
        />
      )}
    </LabelledField>
  );
}
