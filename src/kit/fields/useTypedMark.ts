import {
  type FocusEvent,
  type FocusEventHandler,
  type KeyboardEvent,
  type RefCallback,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import type { GroupBase, InputActionMeta, SelectInstance } from "react-select";

interface TypedMarkProps<Option, IsMulti extends boolean, Group extends GroupBase<Option>> {
  ref?: RefCallback<SelectInstance<Option, IsMulti, Group>>;
  onBlur?: FocusEventHandler<HTMLInputElement>;
  /** A text that fits nothing leaves no earlier choice behind. */
  isClearedByMistake?: boolean;
}

/**
 * For a select with a list of its own. The mark goes to the first option that fits what is typed, and whoever has typed for
 * it or moved to it takes it along, by the Tab key as by a press elsewhere: the list opens with an option marked.
 */
export function useTypedMark<Option, IsMulti extends boolean, Group extends GroupBase<Option>>({
  ref,
  onBlur,
  isClearedByMistake = false,
}: TypedMarkProps<Option, IsMulti, Group>) {
  const select = useRef<SelectInstance<Option, IsMulti, Group>>(null);
  const [typed, setTyped] = useState("");
  const isMeant = useRef(false);

  // It would stay on the choice from before as long as that fits as well: "12" for who types "1".
  useLayoutEffect(() => {
    if (typed) select.current?.focusOption("first");
  }, [typed]);

  const takeMarked = () => {
    const widget = select.current!;
    const { focusedOption, selectValue } = widget.state;
    if (!isMeant.current || !widget.props.menuIsOpen || !focusedOption) return;
    // With `tabSelectsValue` the focus would stay, and what is typed next be lost. A chosen one among several would go.
    if (!widget.isOptionSelected(focusedOption, selectValue)) widget.selectOption(focusedOption);
  };

  const leave = (event: FocusEvent<HTMLInputElement>) => {
    if (isClearedByMistake && typed && !select.current!.state.focusedOption) select.current!.clearValue();
    else takeMarked();
    onBlur?.(event);
  };

  return {
    ref: (instance: SelectInstance<Option, IsMulti, Group> | null) => {
      select.current = instance;
      ref?.(instance);
    },
    filterOption: beginsWord,
    onInputChange: (text: string, { action }: InputActionMeta) => {
      setTyped(text);
      // Phones don't name the keys. Whoever has erased it all means nothing, nor does a dash, which fits every option.
      if (action === "input-change") isMeant.current = /[\p{L}\p{N}]/u.test(text);
      // Among several the list stays open, with a mark that nobody has moved.
      if (action === "set-value") isMeant.current = false;
    },
    onKeyDown: ({ key, shiftKey }: KeyboardEvent) => {
      if (select.current!.props.menuIsOpen && /^(Arrow|Page)/.test(key)) isMeant.current = true;
      if (key === "Tab" && !shiftKey) takeMarked();
    },
    onBlur: leave,
    onMenuClose: () => {
      isMeant.current = false;
    },
  };
}

/** "que" means "Québec", and not "Colombie-Britannique", which comes before it; "1" is January, whose value is "01". */
function beginsWord({ label, value }: { label: string; value: string }, text: string) {
  return toWords(`${label} ${value}`).includes(toWords(text).trimEnd());
}

function toWords(text: string) {
  const plain = text.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase();
  const words = ` ${plain.replace(/[^\p{L}\p{N}]+/gu, " ").trim()}`;
  return words.replace(/ 0+(?=\d)/g, " ");
}
