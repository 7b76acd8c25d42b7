/**
 * Raises the first character only; empty, null or undefined input comes back unchanged.
 */
export function capitalize<Text extends string | undefined | null>(text: Text) {
  return text ? text.charAt(0).toUpperCase() + text.slice(1) : text;
}
