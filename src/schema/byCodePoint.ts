/** The order of the schema's names and values, the same on every machine: "TODO" before "TO_BE_SIGNED". */
export function byCodePoint(a: string, b: string) {
  return a < b ? -1 : a > b ? 1 : 0;
}
