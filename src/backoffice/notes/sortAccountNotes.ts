/** Notes with a tag at their beginning come first, then the others; each group from the newest. */
export function sortAccountNotes<Note extends { note: { note: string | null; created_at: string } }>(
  notes: readonly Note[],
) {
  const isTagged = ({ note }: Note) => Number(note.note?.startsWith("#") ?? false);
  return notes.toSorted(
    (one, other) =>
      isTagged(other) - isTagged(one) || Date.parse(other.note.created_at) - Date.parse(one.note.created_at),
  );
}
