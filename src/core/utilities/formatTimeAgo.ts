/*
 * Tells in words how far a timestamp of the back end lies from now, in Canadian English or French.
 */
import { formatDistanceToNow } from "date-fns";
import { enCA } from "date-fns/locale/en-CA";
import { frCA } from "date-fns/locale/fr-CA";
import type { Language } from "../translation/language";
import { parseServerDate } from "./parseServerDate";

const locales = { en: enCA, fr: frCA };

/** "3 days ago", "il y a 3 jours". */
export function formatTimeAgo(time: string, language: Language) {
  const date = parseServerDate(time);
  // date-fns throws a RangeError when it formats an invalid date, so an unreadable text ends here
  // as a dash.
  if (Number.isNaN(date.getTime())) return "-";
  return formatDistanceToNow(date, { addSuffix: true, locale: locales[language] });
}
