/** Shows a stored code as words: "CANADA_POST" gives "Canada Post". Anything but a text comes back as it is. */
export function titleCase<Value>(value: Value) {
  if (typeof value !== "string") return value;
  return value
    .toLowerCase()
    .replaceAll("_", " ")
    .replace(/(^|[\s-])([^\s-])/g, (_, before: string, letter: string) => before + letter.toUpperCase());
}
