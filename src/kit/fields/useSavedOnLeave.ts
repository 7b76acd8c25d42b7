import {
  type ChangeEvent,
  type KeyboardEvent,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { useTranslation } from "react-i18next";
import { keepDraft, readDraft } from "@/core/storage/drafts";
import { changeEdit, type FieldEdit, isOvertaken } from "./fieldEdit";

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
export function useSavedOnLeave<Column>({ ref, ...options }: SavedOnLeaveOptions<Column>) {
  const { name, saved, column, onFile = saved, accepts } = options;
  const { t } = useTranslation("common");
  // What could not be stored once its field was gone is there when the field comes back.
  const draftName = `unsaved ${name}`;
  const [edit, setEdit] = useState((): FieldEdit<Column> | undefined => {
    const text = readDraft(draftName);
    return text && text !== saved ? { is: "refused", text } : undefined;
  });
  // An answer comes when the page has gone on, or the field has gone.
  const latest = useRef({ edit, options });
  useLayoutEffect(() => {
    latest.current.options = options;
  });
  const sending = useRef<Promise<boolean>>(undefined);

  const change = (event: Parameters<typeof changeEdit>[1]) => {
    const { saved: text, column } = latest.current.options;
    const next = changeEdit(latest.current.edit, event, { text, column });
    // A reload leaves nobody to hear that it wasn't stored.
    if (next !== latest.current.edit) keepDraft(draftName, next?.text ?? "");
    latest.current.edit = next;
    setEdit(next);
    return next;
  };

  const send = async (text: string, begun: Column) => {
    const isStored = (await latest.current.options.save(text, begun)) !== false;
    change(isStored ? "stored" : "refused");
    return isStored;
  };

  const store = async (event: "left" | "asked"): Promise<boolean> => {
    // What was typed since follows, unless the first part was refused.
    if (latest.current.edit?.is === "sending") return Boolean(await sending.current) && store(event);
    const next = change(event);
    if (next?.is !== "sending") return !next;
    sending.current = send(next.text, next.column as Column);
    return sending.current;
  };
  useImperativeHandle(ref, () => ({ store: () => store("asked") }));

  const forgetStoredDraft = useEffectEvent(() => {
    if (!edit && readDraft(draftName)) keepDraft(draftName, "");
  });
  const saveOnClosing = useEffectEvent(() => store("left"));
  useEffect(() => {
    forgetStoredDraft();
    return () => void saveOnClosing();
  }, []);

  const isRefused = edit?.is === "refused";
  const news = isOvertaken(edit, { text: saved, column }) && t("onFileNow", { value: onFile || "–" });

  return {
    name,
    value: edit?.text ?? saved,
    "aria-invalid": isRefused || Boolean(news),
    errors: news ? { [name]: { message: isRefused ? `${news}\n${t("typeAgainToKeep")}` : news } } : undefined,
    onChange: ({ target }: ChangeEvent<HTMLInputElement | HTMLTextAreaElement>) => {
      if (!accepts || accepts(target.value)) change({ typed: target.value });
    },
    onBlur: () => store("left"),
    onKeyDown: (event: KeyboardEvent<HTMLInputElement>) => {
      if (event.key !== "Enter") return;
      void store("asked");
      event.currentTarget.blur();
    },
  };
}
