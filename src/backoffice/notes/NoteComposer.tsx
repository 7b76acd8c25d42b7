/*
 * Takes in a new note, keeps it as a draft while it is typed and sends it on submit. `write`
 * serves both ways of saving: the submit, and the last save for a text left unsent. `begun` links
 * the two, so that a text saved half-typed is later updated instead of being inserted a second
 * time.
 */
import { useMutation } from "@apollo/client/react";
import { type FormEvent, useRef } from "react";
import { useTranslation } from "react-i18next";
import { readDraft } from "@/core/storage/drafts";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { useDraft } from "@/kit/fields/useDraft";
import { useLastSave } from "@/kit/saving/useLastSave";
import type { note_insert_input } from "@/schema/generated/inputTypes";
import { UpdateNoteDocument } from "./Notes.generated";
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
  const [updateNote] = useMutation(UpdateNoteDocument);
  /** The note that was saved half-typed, when nobody seemed to be there any more. */
  const begun = useRef<{ id?: string | null; text: string }>(undefined);

  // Updates the note already begun, or else inserts one through `onSubmit`. The id is picked up
  // inside the callback, where the note to be inserted is known, and is returned for `begun` to
  // keep.
  const write = async (words: string) => {
    let id = begun.current?.id;
    if (id) await updateNote({ variables: { note_id: id, note: { note: words } } });
    else {
      await saveNote(words, (note) => {
        id = note.id;
        return onSubmit(note);
      });
    }
    return id;
  };
  useLastSave(async () => {
    // The text is compared as typed, so the same words aren't saved twice. "Call back " is stored
    // as "Call back…", with the untrimmed text kept beside its id; sending it later updates that
    // note to "Call back", without the ellipsis.
    if (text.trim() && text !== begun.current?.text) begun.current = { id: await write(`${text.trim()}…`), text };
  });

  const handleSubmit = (event: FormEvent) => {
    event.preventDefault();
    // The Enter key or a second press can submit too, so the button's state isn't relied on.
    if (!text.trim() || isRunning) return;
    setText("");
    const save = async () => {
      try {
        await write(text.trim());
        // Cleared after success alone. After a failure the next try still updates the note begun
        // before; after success the next text becomes a new note.
        begun.current = undefined;
      } catch (error) {
        // `text` is still the value from the moment of sending. The draft is read from storage to
        // see what is there now, so that newer words aren't overwritten. The error goes on to the
        // action, which shows the message.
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
