import { fail } from "./fail";

/** The text of a record's column for a language, such as `name_fr`; the other language stands in for a missing one. */
export function getLocalizedProperty<Item extends object>(item: Item, prefix: string, language: string): string {
  const values = item as Record<string, string | null | undefined>;
  const key = prefix + language;
  const otherKey = prefix + (language === "fr" ? "en" : "fr");
  return (
    values[key] ?? values[otherKey] ?? fail(`Properties ${key} and ${otherKey} do not exist in ${JSON.stringify(item)}`)
  );
}
