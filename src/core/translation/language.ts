/**
 * The interface languages; `isLanguage` must accept exactly the same values.
 */
export type Language = "en" | "fr";

export function isLanguage(value: unknown): value is Language {
  return value === "en" || value === "fr";
}
