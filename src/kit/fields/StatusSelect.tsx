import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef, useState } from "react";
import Select, { type ActionMeta, type Props } from "react-select";
import { Tag } from "@/kit/feedback/Tag";
import type { TagType } from "@/kit/feedback/tagTypeStyles";
import { ChevronDownIcon } from "@/kit/icons/pictures";
import { joinClasses } from "@/kit/theme/joinClasses";
import { compactSelectStyles } from "./compactSelectStyles";
import styles from "./StatusSelect.module.css";
import { useSelectDefaults } from "./useSelectDefaults";

export interface StatusOption<Value extends string = string> {
  value: Value;
  label: string;
  highlight?: TagType;
  /** Shown, but not to be chosen. */
  isDisabled?: boolean;
}

interface StatusSelectProps<Value extends string>
  extends Omit<Props<StatusOption<Value>, false>, "options" | "value" | "onChange" | "styles"> {
  /** What the status is about: the head of the column. */
  "aria-label": string;
  options: readonly StatusOption<Value>[];
  /** One of the options. */
  value?: StatusOption<Value> | null;
  onChange?: (option: StatusOption<Value> | null, action: ActionMeta<StatusOption<Value>>) => void;
  placeholder?: ReactNode;
  /** Choosing the current status again takes it away. */
  removableOption?: boolean;
}

/**
 * A status to change, shown as a coloured tag. Lists hold hundreds of them: each is a plain button until somebody opens
 * it.
 */
export function StatusSelect<Value extends string>(props: StatusSelectProps<Value>) {
  const { value, isDisabled, isLoading, className } = props;
  const selectDefaults = useSelectDefaults();
  const { placeholder = selectDefaults.placeholder } = props;
  const [isOpen, setIsOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const takesFocusBack = useRef(false);

  useLayoutEffect(() => {
    if (takesFocusBack.current && !isOpen) button.current?.focus();
    takesFocusBack.current = false;
  }, [isOpen]);

  if (isOpen) {
    const close = () => {
      // Not when a press elsewhere closed it: the focus is there then.
      takesFocusBack.current = Boolean(document.activeElement?.matches("input, [role=combobox]"));
      setIsOpen(false);
    };
    return <StatusMenu {...selectDefaults} {...props} onMenuClose={close} />;
  }

  const openByArrow = (event: KeyboardEvent) => {
    if (event.key !== "ArrowDown" && event.key !== "ArrowUp") return;
    event.preventDefault();
    setIsOpen(true);
  };

  return (
    <button
      ref={button}
      type="button"
      // Said with its value, and found under the same name when it is open.
      role="combobox"
      aria-label={props["aria-label"]}
      aria-haspopup="listbox"
      aria-expanded={false}
      aria-busy={isLoading}
      disabled={isDisabled || isLoading}
      className={joinClasses(styles.button, className)}
      onClick={() => setIsOpen(true)}
      onKeyDown={openByArrow}
    >
      <span className={joinClasses(styles.value, !value && styles.placeholder)}>
        {value ? <StatusTag {...value} /> : placeholder}
      </span>
      <ChevronDownIcon width={14} height={14} />
    </button>
  );
}

function StatusMenu<Value extends string>({ removableOption, onChange, ...selectProps }: StatusSelectProps<Value>) {
  const { value } = selectProps;

  const handleChange = (option: StatusOption<Value> | null, action: ActionMeta<StatusOption<Value>>) => {
    if (removableOption && value && option === value) onChange?.(null, { action: "clear", removedValues: [value] });
    else onChange?.(option, action);
  };

  return (
    <Select<StatusOption<Value>, false>
      menuPortalTarget={document.body}
      {...selectProps}
      autoFocus
      defaultMenuIsOpen
      // Who only passes by changes nothing.
      tabSelectsValue={false}
      isSearchable={false}
      isClearable={false}
      styles={compactSelectStyles(28)}
      formatOptionLabel={StatusTag}
      onChange={handleChange}
    />
  );
}

function StatusTag({ label, highlight = "default" }: StatusOption) {
  return (
    <Tag compact type={highlight}>
      {label}
    </Tag>
  );
}
