import { isTaggedNote } from "./isTaggedNote";

/** Notes with a tag at their beginning come first, then the others; each group from the newest. */
export function sortAccountNotes<Note extends { note: { note: string | null; created_at: string } }>(
  notes: readonly Note[],
) {
  return notes.toSorted(
    (one, other) =>
      Number(isTaggedNote(other.note)) - Number(isTaggedNote(one.note)) ||
      Date.parse(other.note.created_at) - Date.parse(one.note.created_at),
  );
}
