/*
 * Shows a feed of notes with a composer below it, and picks the rendering of each entry by its
 * `__typename`. Saving is left to the caller's `onSubmit`, and the new note comes back through
 * `notes`. In between, the panel remembers the id of the note being written, to tell the list when
 * it has arrived.
 */
import { type ComponentProps, useState } from "react";
import { useTranslation } from "react-i18next";
import { assertNever } from "@/core/utilities/assertNever";
import { PushPinFilledIcon } from "@/kit/icons/pictures";
import { CalmList } from "@/kit/lists/CalmList";
import { joinClasses } from "@/kit/theme/joinClasses";
import { AccountPatientNoteItem } from "./AccountPatientNoteItem";
import type { BackOfficeNote } from "./BackOfficeNote";
import { DeleteNoteButton } from "./DeleteNoteButton";
import { NoteAuthorLine } from "./NoteAuthorLine";
import { NoteComposer } from "./NoteComposer";
import { NoteItem } from "./NoteItem";
import noteStyles from "./NoteItem.module.css";
import styles from "./NotesPanel.module.css";
import { OrderNoteItem } from "./OrderNoteItem";

interface NotesPanelProps extends Omit<ComponentProps<"div">, "onSubmit"> {
  /** In the order to be shown. */
  notes: readonly BackOfficeNote[];
  /** Saves a new note. When that fails its text comes back to the field. */
  onSubmit: ComponentProps<typeof NoteComposer>["onSubmit"];
  placeholder?: string;
  /** Notes of the account are shown as such, not as hints for an order's shipment. */
  fromAccount?: boolean;
  about: ComponentProps<typeof NoteComposer>["about"];
}

/** What staff told each other about a record, and a field to add to it. */
export function NotesPanel({
  notes,
  onSubmit,
  placeholder,
  fromAccount,
  about,
  className,
  ...attributes
}: NotesPanelProps) {
  // `written` is the id of the note last sent, `shown` the last one found among the notes. They
  // differ while a note is on its way, and for good if it could not be saved.
  const [written, setWritten] = useState<string | null>();
  // Set during render, which React repeats at once. The two are equal afterwards, so it happens
  // once per note. For a note "n7" the list's `about` then goes from "account-1 undefined" to
  // "account-1 n7", which marks it as a different list.
  const [shown, setShown] = useState<typeof written>();
  // Whoever has just written a note looks for it above the others, wherever their mouse rests.
  if (written !== shown && notes.some((note) => getKey(note) === written)) setShown(written);
  const submit: typeof onSubmit = (note) => {
    // Remembered before the save starts, since the note may reach the feed before `onSubmit`
    // settles.
    setWritten(note.id);
    return onSubmit(note);
  };
  // The composer is keyed by `about`: for another record it starts afresh, and a half-saved note
  // of the former one can't be updated by mistake.
  return (
    <div className={joinClasses(styles.panel, className)} {...attributes}>
      <CalmList rows={notes} about={`${about} ${shown}`} getKey={getKey} className={styles.notes}>
        {(note) => <Note note={note} fromAccount={fromAccount} />}
      </CalmList>
      <NoteComposer key={about} about={about} onSubmit={submit} placeholder={placeholder} />
    </div>
  );
}

/**
 * Entries without an id go by their kind, so a feed can hold one of each such kind at most; two
 * would share a key.
 */
function getKey(note: BackOfficeNote) {
  return "note_id" in note ? note.note_id : note.__typename;
}

function Note({ note, fromAccount }: { note: BackOfficeNote; fromAccount?: boolean }) {
  switch (note.__typename) {
    case "order_note":
      return <OrderNoteItem orderNote={note} deletable />;
    case "patient_note":
      // Outside the account's own page such a note is shown like an order's, but can't be deleted
      // from there.
      return fromAccount ? (
        <AccountPatientNoteItem patientNote={note} />
      ) : (
        <OrderNoteItem orderNote={note} deletable={false} />
      );
    case "prescription_renewal_request_note":
      return (
        <NoteItem
          content={note.note.note}
          metadataContent={<NoteAuthorLine note={note.note} />}
          rightContent={<DeleteNoteButton noteId={note.note_id} />}
        />
      );
    case "order_patient_note":
      return <OrderPatientNoteBox text={note.note} />;
    case "intro_call_note":
      return <IntroCallNoteItem text={note.note} />;
    // A new kind of note that has no case above is a type error here.
    default:
      return assertNever(note);
  }
}

/**
 * Has markup of its own instead of `NoteItem`, because its title stands above the text. The pin is
 * a plain icon and can't be toggled.
 */
function OrderPatientNoteBox({ text }: { text: string }) {
  const { t } = useTranslation("adminOrders");
  return (
    <div className={joinClasses(noteStyles.note, noteStyles.patient)}>
      <div className={noteStyles.text}>
        <div className={noteStyles.patientTitle}>
          <PushPinFilledIcon width={14} height={14} />
          {t("patientNote")}
        </div>
        <div className={noteStyles.content}>{text}</div>
      </div>
    </div>
  );
}

/**
 * This entry is a bare text without author or date, so a label takes the place of the author line.
 */
function IntroCallNoteItem({ text }: { text: string }) {
  const { t } = useTranslation("adminClients");
  return <NoteItem content={text} metadataContent={<strong>{t("introCallNote.label")}</strong>} />;
}
