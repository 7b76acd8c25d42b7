/** Whether a text has words beyond those that were there before. */
export function saysMore(text: string, before = "") {
  const known = listWords(before);
  return listWords(text).some((word) => {
    const index = known.indexOf(word);
    if (index >= 0) known.splice(index, 1);
    return index < 0;
  });
}

function listWords(text: string): string[] {
  return text.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? [];
}
