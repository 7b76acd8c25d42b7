import type { Language } from "../translation/language";

/** "October 14", "14 octobre"; with short months "Oct 14", "14 oct." */
export function formatDayAndMonth(date: Date, language: Language, month: "long" | "short" = "long") {
  return date.toLocaleDateString(language, { month, day: "numeric" });
}
