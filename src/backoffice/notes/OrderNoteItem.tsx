/*
 * Draws one note of an order as a NoteItem, whose status and pin both follow from the note's text
 * and its pinned_at.
 */
import { DeleteNoteButton } from "./DeleteNoteButton";
import { isTaggedNote } from "./isTaggedNote";
import { NoteAuthorLine } from "./NoteAuthorLine";
import { NoteItem } from "./NoteItem";
import type { staff_noteFragment } from "./Notes.generated";
import { TaggedText } from "./TaggedText";

interface OrderNoteItemProps {
  orderNote: { note_id: string; note: staff_noteFragment };
  deletable: boolean;
}

/** A note that begins with a tag stands out by itself, so only others can be pinned. */
export function OrderNoteItem({ orderNote: { note_id, note }, deletable }: OrderNoteItemProps) {
  // A tag outranks a pin: "#cold" with a pinned_at still gets "info" and undefined for pinned,
  // while "Call back" with the same date gets "danger" and true.
  const isTagged = isTaggedNote(note);
  const isPinned = note.pinned_at !== null;
  return (
    <NoteItem
      status={isTagged ? "info" : isPinned ? "danger" : "default"}
      noteId={note_id}
      pinned={isTagged ? undefined : isPinned}
      content={<TaggedText>{note.note}</TaggedText>}
      metadataContent={<NoteAuthorLine note={note} />}
      rightContent={deletable && <DeleteNoteButton noteId={note_id} />}
    />
  );
}
