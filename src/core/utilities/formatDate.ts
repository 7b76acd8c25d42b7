import type { Language } from "../translation/language";
import { parseServerDate } from "./parseServerDate";

const lengths = {
  /** "Mar 5, 2028", "5 mars 2028": in lists. */
  medium: { dateStyle: "medium" },
  /** "Mar 5, 2028, 2:05 p.m.", "5 mars 2028, 14 h 05". */
  withTime: { dateStyle: "medium", timeStyle: "short" },
  /** "Mar 5, 2028, 2:05:09 p.m.", "5 mars 2028, 14 h 05 min 9 s". */
  withSeconds: { dateStyle: "medium", timeStyle: "medium" },
  /** "2:05 p.m.", "14 h 05". */
  time: { timeStyle: "short" },
  /** "March 5, 2028", "5 mars 2028": in sentences and titles. */
  full: { dateStyle: "long" },
  /** "Sunday, March 5, 2028", "dimanche 5 mars 2028": a day to be at home. */
  withWeekday: { dateStyle: "full" },
  /** "March 5", "5 mars": when the year goes without saying. */
  day: { month: "long", day: "numeric" },
  /** "Mar 5", "5 mars". */
  shortDay: { month: "short", day: "numeric" },
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;

type DateLength = keyof typeof lengths;

/** Making one takes longer than a hundred dates. */
const formatters = new Map<string, Intl.DateTimeFormat>();

/**
 * Writes a date, or a date text of the back end, in the interface's language and the zone of the device. Its words stay
 * together; only the time may go to another line.
 */
export function formatDate(date: Date | string, language: Language, length: DateLength = "medium") {
  const key = `${language} ${length}`;
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(`${language}-CA`, lengths[length]);
  formatters.set(key, formatter);
  const text = formatter.format(typeof date === "string" ? parseServerDate(date) : date);
  return text.replaceAll(" ", "\u00a0").replace(/(\d{4},)\u00a0/, "$1 ");
}
