/** What somebody has written into a field that saves itself and that isn't stored. None while the field shows what is on file. */
export interface FieldEdit<Column> {
  is: "typing" | "sending" | "refused";
  /** As the field shows it: while something is being sent perhaps more than that. */
  text: string;
  /** As it was when whoever writes last read it. Of a text from before a reload nobody knows. */
  column?: Column;
  sent?: string;
  /** Whoever writes has read what somebody else has stored meanwhile, and still does. */
  isSecondTry?: boolean;
}

/** What is on file: as the field shows it, and the column behind it. */
interface OnFile<Column> {
  text: string;
  column: Column;
}

/** "left": somebody goes on to something else. "asked": somebody wants it stored. */
type FieldEvent = { typed: string } | "left" | "asked" | "stored" | "refused";

/** Whether somebody else was faster. */
export function isOvertaken<Column>(edit: FieldEdit<Column> | undefined, onFile: OnFile<Column>) {
  if (!edit || edit.is === "sending" || edit.text === onFile.text) return false;
  return edit.isSecondTry || (edit.is === "refused" && edit.column !== onFile.column);
}

/** How an edit goes on. One that "is sending" afterwards and wasn't before is to be sent. */
export function changeEdit<Column>(
  edit: FieldEdit<Column> | undefined,
  event: FieldEvent,
  onFile: OnFile<Column>,
): FieldEdit<Column> | undefined {
  const { column } = onFile;
  if (typeof event === "object") {
    const text = event.typed;
    if (edit?.is === "sending") return { ...edit, text };
    if (isOvertaken(edit, onFile)) return { is: "typing", text, column, isSecondTry: true };
    const isUnchanged = !edit || edit.text === onFile.text;
    return { is: "typing", text, column: isUnchanged ? column : edit.column };
  }
  if (!edit) return undefined;
  const { text } = edit;
  switch (event) {
    case "stored":
      return text === edit.sent ? undefined : { is: "typing", text, column };
    case "refused":
      return { is: "refused", text, column: edit.column };
    default: {
      if (edit.is === "sending") return edit;
      if (text === onFile.text) return undefined;
      const isUnread = edit.is === "refused" && isOvertaken(edit, onFile);
      // Who only looks at what somebody else wrote doesn't overrule it by leaving.
      if (isUnread && event === "left") return edit;
      return { is: "sending", text, sent: text, column: isUnread ? column : edit.column };
    }
  }
}
