import {
  type ChangeEvent,
  type KeyboardEvent,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from "react";
import { useTranslation } from "react-i18next";
import { keepDraft, readDraft } from "@/core/storage/drafts";

/** For what must not go before the words in the field. */
export interface SavedField {
  /** Stores what was typed and isn't stored yet, also what was refused before. The promise says whether all of it is. */
  store: () => Promise<boolean>;
}

interface SavedOnLeaveOptions<Column> {
  name: string;
  /** The text as the field shows it. */
  saved: string;
  /** The column behind it. */
  column: Column;
  /** How people read the column, where the field shows only a part of it. */
  onFile?: string;
  /**
   * Gets the column also as it stood when typing began: somebody else may have written there meanwhile. Settles when the text
   * is stored, or wasn't: then `false` keeps it in the field, to be tried again.
   */
  save: (text: string, begun: Column) => Promise<unknown>;
  /** What may stand in the field while somebody types. */
  accepts?: (text: string) => boolean;
  ref?: Ref<SavedField>;
}

/**
 * Props of a text field that saves what was typed once somebody leaves it, presses Enter, or closes what it stands in. Where
 * somebody else was faster, what they wrote is shown below it.
 */
export function useSavedOnLeave<Column>({
  name,
  saved,
  column,
  onFile = saved,
  save,
  accepts,
  ref,
}: SavedOnLeaveOptions<Column>) {
  const { t } = useTranslation("common");
  // What could not be stored once its field was gone is there when the field comes back.
  const draftName = `unsaved ${name}`;
  const [typed, setTyped] = useState(() => {
    const draft = readDraft(draftName);
    return draft && draft !== saved ? draft : undefined;
  });
  const [begun, setBegun] = useState<{ column: Column }>();
  const [isUnsaved, setIsUnsaved] = useState(typed !== undefined);
  const sent = useRef<{ text?: string; outcome?: Promise<boolean> }>({ text: typed });
  const isOvertaken = isUnsaved && begun?.column !== column && typed !== saved;

  const send = async (text: string) => {
    // A reload in this moment leaves nobody to hear that it wasn't stored.
    keepDraft(draftName, text);
    const from = begun && !isOvertaken ? begun.column : column;
    const isLost = text !== saved && (await save(text, from)) === false;
    keepDraft(draftName, isLost ? text : "");
    setIsUnsaved(isLost);
    if (isLost) return false;
    setBegun(undefined);
    // Somebody may have come back meanwhile and typed on.
    setTyped((current) => (current === text ? undefined : current));
    return true;
  };

  const store = async () => {
    if (typed === undefined) return true;
    if (typed === sent.current.text && sent.current.outcome) return sent.current.outcome;
    const attempt: typeof sent.current = { text: typed, outcome: send(typed) };
    sent.current = attempt;
    const isStored = await attempt.outcome;
    attempt.outcome = undefined;
    return isStored === true;
  };
  useImperativeHandle(ref, () => ({ store }));

  const leave = async () => {
    // Who only looks at what somebody else wrote doesn't overrule it by leaving.
    if (!isOvertaken || typed !== sent.current.text) await store();
  };

  const forgetStoredDraft = useEffectEvent(() => {
    if (typed === undefined && readDraft(draftName)) keepDraft(draftName, "");
  });
  const saveOnClosing = useEffectEvent(leave);
  useEffect(() => {
    forgetStoredDraft();
    return () => void saveOnClosing();
  }, []);

  return {
    name,
    value: typed ?? saved,
    "aria-invalid": isUnsaved,
    errors: isOvertaken ? { [name]: { message: t("onFileNow", { value: onFile || "–" }) } } : undefined,
    onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => {
      if (accepts && !accepts(target.value)) return;
      setTyped(target.value);
      setBegun((current) => current ?? { column });
    },
    onBlur: leave,
    onKeyDown: (event: KeyboardEvent<HTMLInputElement>) => {
      if (event.key !== "Enter") return;
      void store();
      event.currentTarget.blur();
    },
  };
}
