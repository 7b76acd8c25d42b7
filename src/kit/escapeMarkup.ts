const entities: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };

/** A name or message somebody typed, made safe to stand inside a text with markup. */
export function escapeMarkup(value: string | number) {
  return String(value).replace(/[&<>"']/g, (character) => entities[character]!);
}
