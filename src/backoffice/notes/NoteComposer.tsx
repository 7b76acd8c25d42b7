import type { FormEvent } from "react";
import { useTranslation } from "react-i18next";
import { readDraft } from "@/core/storage/drafts";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { useDraft } from "@/kit/fields/useDraft";
import type { note_insert_input } from "@/schema/generated/inputTypes";
import styles from "./NotesPanel.module.css";
import { useSaveNote } from "./useSaveNote";

interface NoteComposerProps {
  onSubmit: (note: note_insert_input) => Promise<unknown>;
  placeholder?: string;
  /** What the notes are about. A text that isn't sent yet is kept under this name. */
  about: string;
}

/** The field is empty at once, ready for the next note; a text that could not be saved comes back to it. */
export function NoteComposer({ onSubmit, placeholder, about }: NoteComposerProps) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const saveNote = useSaveNote();
  const [text, setText] = useDraft(about);

  const handleSubmit = (event: FormEvent) => {
    event.preventDefault();
    if (!text.trim() || isRunning) return;
    setText("");
    const save = async () => {
      try {
        await saveNote(text.trim(), onSubmit);
      } catch (error) {
        if (!readDraft(about)) setText(text);
        throw error;
      }
    };
    runAction(save, { messages: { error: t("notes.errorSaving") } });
  };

  return (
    <form className={styles.composer} onSubmit={handleSubmit}>
      <TextAreaField
        name="newNote"
        rows={2}
        className={styles.field}
        aria-label={placeholder}
        placeholder={placeholder}
        disabled={isRunning}
        value={text}
        onChange={(event) => setText(event.target.value)}
      />
      <Button type="submit" primary compact loading={isRunning} disabled={!text.trim()}>
        {t("notes.send")}
      </Button>
    </form>
  );
}
