import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import Select, { type GroupBase, type InputActionMeta, type Props } from "react-select";
import { LabelledField } from "./LabelledField";
import type { LabelledSelectProps } from "./SelectField";
import { selectStyles } from "./selectStyles";
import { type OptionSearch, useOptionSearch } from "./useOptionSearch";
import { searchMarks, useSelectDefaults } from "./useSelectDefaults";

export type AsyncSelectFieldProps<
  Option,
  IsMulti extends boolean = false,
  Group extends GroupBase<Option> = GroupBase<Option>,
> = LabelledSelectProps &
  OptionSearch<Option, Group> &
  Omit<Props<Option, IsMulti, Group>, "id" | "className" | "options" | "inputValue" | "onInputChange"> & {
    /** Receives what somebody types. `onChange` tells what they then choose. */
    onTextChange?: (text: string) => void;
  };

/**
 * A select whose options come from the caller's `loadOptions` for each typed text. It tells when they fail to come, and when
 * somebody leaves a text without choosing: this stays to go on with, over the choice from before if there is one. The caller
 * sees to it that nothing is saved that the text hides.
 */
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
  cacheOptions,
  isLoading,
  onTextChange,
  onChange,
  ...selectProps
}: AsyncSelectFieldProps<Option, IsMulti, Group>) {
  const { t } = useTranslation("common");
  const selectDefaults = useSelectDefaults();
  const { search, searchProps } = useOptionSearch({ loadOptions, cacheOptions });
  const [text, setText] = useState("");
  const [leftText, setLeftText] = useState("");
  const formError = touched ? error : undefined;
  const isUnfinished = text !== "" && (text === leftText || formError);
  const shownError = isUnfinished ? t("chooseFromList") : formError;

  const handleInputChange = (newText: string, { action }: InputActionMeta) => {
    if (action === "menu-close") return;
    if (action === "input-blur") {
      // What is being pressed meanwhile must not move away.
      setTimeout(() => setLeftText(text), 200);
      return;
    }
    setText(newText);
    void search(newText);
    if (action !== "set-value") onTextChange?.(newText);
  };

  const handleChange: typeof onChange = (choice, event) => {
    // The cross takes away all that stands in the field.
    if (event.action === "clear") handleInputChange("", { action: "input-change", prevInputValue: text });
    onChange?.(choice, event);
  };

  // The text goes with its field: the one that comes back is empty.
  const forget = useEffectEvent(() => text && onTextChange?.(""));
  useEffect(() => () => void forget(), []);

  return (
    <LabelledField id={id} label={label} error={shownError ? { message: shownError } : undefined} className={className}>
      {(names) => (
        <Select<Option, IsMulti, Group>
          {...names}
          inputId={id}
          styles={selectStyles({ error: shownError, touched: true })}
          {...selectDefaults}
          components={searchMarks}
          openMenuOnClick={text !== ""}
          {...selectProps}
          {...searchProps}
          isLoading={isLoading || searchProps.isLoading}
          inputValue={text}
          onInputChange={handleInputChange}
          onChange={handleChange}
        />
      )}
    </LabelledField>
  );
}
