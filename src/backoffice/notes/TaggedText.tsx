/** A note as it was typed, with its tags in bold. */
export function TaggedText({ children }: { children: string }) {
  return children.split(/(#\S+)/).map((piece, index) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: the text doesn't change
    index % 2 === 1 ? <strong key={index}>{piece}</strong> : piece,
  );
}
