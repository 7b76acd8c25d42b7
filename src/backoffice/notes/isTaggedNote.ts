/** A note that begins with a tag, such as "#cold", is a hint for those who work on the client's orders. */
export function isTaggedNote({ note }: { note: string | null }) {
  return note?.startsWith("#") ?? false;
}
