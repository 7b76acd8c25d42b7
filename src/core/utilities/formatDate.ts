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
  /** "March 2028", "mars 2028". */
  month: { month: "long", year: "numeric" },
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;

type DateLength = keyof typeof lengths;

/** Making one takes longer than a hundred dates, and the very first takes an old phone a tenth of a second. */
const formatters = new Map<string, Intl.DateTimeFormat>();

/** So what the first pages show is written without. */
const months = {
  en: {
    long: "January February March April May June July August September October November December".split(" "),
    short: "Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec".split(" "),
  },
  fr: {
    long: "janvier février mars avril mai juin juillet août septembre octobre novembre décembre".split(" "),
    short: "janv. févr. mars avr. mai juin juill. août sept. oct. nov. déc.".split(" "),
  },
};

/**
 * Writes a date, or a date text of the back end, in the interface's language and the zone of the device. Its words stay
 * together; only the time may go to another line, and the weekday and year of a long date, which is wider than a phone
 * with large letters. A text that is no date reads "-": it shall not take the page along.
 */
export function formatDate(date: Date | string, language: Language, length: DateLength = "medium") {
  const time = typeof date === "string" ? parseServerDate(date) : date;
  if (Number.isNaN(time.getTime())) return "-";
  const isWritable = length !== "withWeekday" && length !== "withSeconds";
  const text = isWritable ? writeDate(time, language, length) : getFormatter(language, length).format(time);
  if (length === "full" || length === "withWeekday") return text.replace(/ (?=\d+,)|(\d) (?=\D)/, "$1\u00a0");
  return text.replaceAll(" ", "\u00a0").replace(/(\d{4},)\u00a0/, "$1 ");
}

function writeDate(date: Date, language: Language, length: Exclude<DateLength, "withWeekday" | "withSeconds">) {
  if (length === "time") return writeTime(date, language);
  const isLong = length !== "medium" && length !== "withTime" && length !== "shortDay";
  const month = months[language][isLong ? "long" : "short"][date.getMonth()];
  if (length === "month") return `${month} ${date.getFullYear()}`;
  const day = language === "fr" ? `${date.getDate()} ${month}` : `${month} ${date.getDate()}`;
  if (length === "day" || length === "shortDay") return day;
  const withYear = `${day}${language === "fr" ? "" : ","} ${date.getFullYear()}`;
  return length === "withTime" ? `${withYear}, ${writeTime(date, language)}` : withYear;
}

function writeTime(date: Date, language: Language) {
  const hours = date.getHours();
  const minutes = String(date.getMinutes()).padStart(2, "0");
  if (language === "fr") return `${String(hours).padStart(2, "0")} h ${minutes}`;
  return `${hours % 12 || 12}:${minutes} ${hours < 12 ? "a.m." : "p.m."}`;
}

function getFormatter(language: Language, length: DateLength) {
  const key = `${language} ${length}`;
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(`${language}-CA`, lengths[length]);
  formatters.set(key, formatter);
  return formatter;
}
