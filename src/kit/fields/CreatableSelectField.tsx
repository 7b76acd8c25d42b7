import { type ComponentType, createElement, type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import type { GroupBase, InputActionMeta, SelectInstance } from "react-select";
import CreatableSelect, { type CreatableProps } from "react-select/creatable";
import { LabelledField } from "./LabelledField";
import type { LabelledSelectProps } from "./SelectField";
import { selectStyles } from "./selectStyles";
import { useSelectDefaults } from "./useSelectDefaults";
import { useTypedText } from "./useTypedText";

interface OwnProps<Option> extends Omit<LabelledSelectProps, "label"> {
  /** A text, which may hold markup, or a component that draws it. */
  label: string | ComponentType;
  options: readonly Option[];
  getOptionLabel: (option: Option) => string;
  /** Makes an option of what was typed. */
  getNewOptionData: (text: string, label: ReactNode) => Option;
  /** Whether a text can become an option; any can when absent. */
  isValidText?: (text: string) => boolean;
}

type CreatableSelectFieldProps<Option, IsMulti extends boolean> = OwnProps<Option> &
  Omit<
    CreatableProps<Option, IsMulti, GroupBase<Option>>,
    keyof OwnProps<Option> | "isValidNewOption" | "inputValue" | "onInputChange" | "onKeyDown" | "form"
  >;

/** Letter case and accents aside. */
const names = new Intl.Collator(undefined, { sensitivity: "base" });

/**
 * A select that also takes what was typed: the option of exactly that name, or a new one. So it does when somebody just
 * leaves it, unless the arrow keys have led them to another option.
 */
export function CreatableSelectField<Option, IsMulti extends boolean = false>({
  id,
  label,
  className,
  touched,
  error,
  ref,
  options,
  isValidText = () => true,
  ...selectProps
}: CreatableSelectFieldProps<Option, IsMulti>) {
  const { t } = useTranslation("common");
  const selectDefaults = useSelectDefaults();
  const select = useRef<SelectInstance<Option, IsMulti>>(null);
  const { typed, setTyped, typedNow } = useTypedText();
  const hasMoved = useRef(false);
  const { getOptionLabel, getNewOptionData } = selectProps;
  const caption: ReactNode = typeof label === "string" ? label : createElement(label);
  const findNamed = (entries: readonly Option[], name: string) =>
    entries.find((option) => names.compare(getOptionLabel(option).trim(), name.trim()) === 0);
  const named = findNamed(options, typed);

  // The mark stays where it was as long as that option fits the text. Nobody has put it there for the new text. At once: the
  // Enter key may come right after the last letter.
  useLayoutEffect(() => {
    if (typed) select.current?.focusOption("first");
  }, [typed]);

  const takeWhatStands = () => {
    const { state, selectOption, getValue } = select.current!;
    const text = typedNow.current.trim();
    if (hasMoved.current && state.focusedOption) selectOption(state.focusedOption);
    else if (text && isValidText(text) && !findNamed(getValue(), text)) {
      selectOption(findNamed(options, text) ?? getNewOptionData(text, text));
    }
    setTyped("");
  };

  const handleInputChange = (text: string, { action }: InputActionMeta) => {
    if (action === "input-blur") takeWhatStands();
    else if (action !== "menu-close") setTyped(text);
    hasMoved.current = false;
  };

  const handleKeyDown = (event: KeyboardEvent) => {
    const { props, getValue } = select.current!;
    if (/^(Arrow|Page)(Up|Down)$/.test(event.key) && props.menuIsOpen) hasMoved.current = true;
    // What is there already isn't in the list any more: the mark stands on something else.
    if (event.key === "Enter" && !hasMoved.current && findNamed(getValue(), typed)) {
      event.preventDefault();
      setTyped("");
    }
  };

  return (
    <LabelledField
      id={id}
      label={caption}
      error={touched && error ? { message: error } : undefined}
      className={className}
    >
      {(attributes) => (
        <CreatableSelect<Option, IsMulti>
          {...attributes}
          inputId={id}
          styles={selectStyles({ error, touched })}
          formatCreateLabel={(value) => t("create", { value })}
          {...selectDefaults}
          {...selectProps}
          ref={(instance) => {
            select.current = instance;
            ref?.(instance);
          }}
          options={named ? [named, ...options.filter((option) => option !== named)] : options}
          isValidNewOption={(text, chosen) =>
            text.trim() !== "" && isValidText(text) && !findNamed([...chosen, ...options], text)
          }
          inputValue={typed}
          onInputChange={handleInputChange}
          onKeyDown={handleKeyDown}
        />
      )}
    </LabelledField>
  );
}
