/** `AdminCancelled` for "ADMIN_CANCELLED": how code names a value of an enumeration. */
export function getMemberKey(value: string) {
  return value
    .replace(/([a-z0-9])([A-Z])/g, "$1 $2")
    .split(/[^A-Za-z0-9]+/)
    .filter(Boolean)
    .map((word, index) => {
      const separator = index > 0 && /^\d/.test(word) ? "_" : "";
      return separator + word[0]!.toUpperCase() + word.slice(1).toLowerCase();
    })
    .join("");
}
