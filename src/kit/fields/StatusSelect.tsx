import { type KeyboardEvent, useEffect, useId, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { CloseIcon } from "@/kit/icons/pictures";
import { moveInList } from "@/kit/modals/moveInList";
import { PopoverBox } from "@/kit/modals/PopoverBox";
import { joinClasses } from "@/kit/theme/joinClasses";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import styles from "./StatusSelect.module.css";

export interface StatusOption<Value extends string = string> {
  value: Value;
  label: string;
  highlight?: TagType;
  /** Shown, but not to be chosen. */
  isDisabled?: boolean;
}

interface StatusSelectProps<Value extends string> {
  /** What the status is about: the head of the column. */
  "aria-label": string;
  options: readonly StatusOption<Value>[];
  /** One of the options. */
  value?: StatusOption<Value> | null;
  onChange?: (option: StatusOption<Value> | null, change: { action: "select-option" | "clear" }) => void;
  placeholder?: string;
  /** Choosing the current status again takes it away. */
  removableOption?: boolean;
  isDisabled?: boolean;
  isLoading?: boolean;
  /** Looks like a field. In a list the frames show in the row that somebody turns to. */
  framed?: boolean;
  className?: string;
}

/** A status to change, shown as a coloured tag. Lists hold hundreds of them: the choices come when one is opened. */
export function StatusSelect<Value extends string>(props: StatusSelectProps<Value>) {
  const { value, placeholder, isDisabled, isLoading, framed, className } = props;
  const { t } = useTranslation("common");
  // A choice is one against what stood here when the list was opened. Others may have changed it since.
  const [opened, setOpened] = useState<StatusSelectProps<Value>>();
  const isOpen = opened !== undefined;
  const button = useRef<HTMLButtonElement>(null);
  const listId = useId();

  const openByArrow = (event: KeyboardEvent) => {
    if (event.key !== "ArrowDown" && event.key !== "ArrowUp") return;
    event.preventDefault();
    setOpened(props);
  };

  return (
    <>
      <button
        ref={button}
        type="button"
        // Read out with its name and its value, as any other select.
        role="combobox"
        aria-label={props["aria-label"]}
        aria-haspopup="listbox"
        aria-expanded={isOpen}
        aria-controls={isOpen ? listId : undefined}
        aria-busy={isLoading}
        disabled={isDisabled || isLoading}
        className={joinClasses(styles.button, !value && styles.empty, framed && styles.framed, className)}
        onClick={(event) => {
          // The row around it is not meant, and the second click of a double click closes nothing.
          event.stopPropagation();
          if (event.detail < 2) setOpened(isOpen ? undefined : props);
        }}
        onKeyDown={openByArrow}
      >
        {value ? <StatusTag {...value} /> : (placeholder ?? t("select"))}
      </button>
      {opened && <StatusList {...opened} id={listId} anchor={button.current!} onClose={() => setOpened(undefined)} />}
    </>
  );
}

interface StatusListProps<Value extends string> extends StatusSelectProps<Value> {
  id: string;
  anchor: Element;
  onClose: () => void;
}

function StatusList<Value extends string>({ id, anchor, onClose, options, value, ...props }: StatusListProps<Value>) {
  const { t } = useTranslation("common");
  const list = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const entries = getEntries(list.current!);
    (entries.find((entry) => entry.ariaSelected === "true") ?? entries[0])?.focus();
  }, []);

  const choose = (option: StatusOption<Value>) => {
    onClose();
    if (props.removableOption && option === value) props.onChange?.(null, { action: "clear" });
    else props.onChange?.(option, { action: "select-option" });
  };

  return (
    <PopoverBox anchor={anchor} distance={4} className={styles.box} onClose={onClose}>
      <div
        ref={list}
        id={id}
        role="listbox"
        tabIndex={-1}
        aria-label={props["aria-label"]}
        onKeyDown={(event) => moveInList(event, getEntries(event.currentTarget))}
      >
        {options.map((option) => (
          <button
            key={option.value}
            type="button"
            role="option"
            aria-selected={option === value}
            tabIndex={-1}
            disabled={option.isDisabled}
            className={styles.option}
            title={props.removableOption && option === value ? t("removeName", { name: option.label }) : undefined}
            onClick={() => choose(option)}
          >
            <StatusTag {...option} />
            {props.removableOption && option === value && <CloseIcon width={12} height={12} />}
          </button>
        ))}
      </div>
    </PopoverBox>
  );
}

function getEntries(list: Element) {
  return [...list.querySelectorAll<HTMLElement>("[role=option]:enabled")];
}

function StatusTag({ label, highlight = "default" }: StatusOption) {
  return (
    <Tag compact type={highlight}>
      {label}
    </Tag>
  );
}
