import type { Language } from "../translation/language";
import { parseServerDate } from "./parseServerDate";

/** "March 5, 2028", "5 mars 2028". Takes a date or a date text of the back end. */
export function formatFullDate(date: Date | string, language: Language) {
  const day = typeof date === "string" ? parseServerDate(date) : date;
  return day.toLocaleDateString(`${language}-CA`, { year: "numeric", month: "long", day: "numeric" });
}
