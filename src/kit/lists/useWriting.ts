import { type FocusEvent, useRef, useState } from "react";

export type RowKey = string | number | undefined;

/** The row in which somebody is in a text field, or in what they have opened from it: notes, a menu. */
export function useWriting<Row>(getKey: (row: Row) => RowKey) {
  const [writing, setWriting] = useState<RowKey>();
  const isWriting = useRef(false);

  const leave = ({ currentTarget }: FocusEvent) => {
    isWriting.current = false;
    const end = () => setTimeout(() => isWriting.current || setWriting(undefined));
    // Who presses something else in the row means it as it stands there: it goes afterwards.
    if (currentTarget.matches(":active")) document.addEventListener("mouseup", end, { once: true });
    else end();
  };

  // Always the same ones: a row is drawn again only when its record has changed.
  const [writingEvents] = useState(() => ({
    onRowFocus: (row: Row, event: FocusEvent) => {
      if (!isForWords(event)) return leave(event);
      isWriting.current = true;
      setWriting(getKey(row));
    },
    onRowBlur: (event: FocusEvent) => {
      // Who looks into another window comes back to the field.
      if (document.activeElement !== event.target) leave(event);
    },
  }));
  return { writing, writingEvents };
}

function isForWords({ target, currentTarget }: FocusEvent) {
  return (
    !currentTarget.contains(target) || target.matches("textarea, input:not([type=checkbox], [type=radio], [role])")
  );
}
