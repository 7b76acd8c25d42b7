import { parseISO } from "date-fns";

const TIME_WITHOUT_OFFSET = /T\d[\d:.,]*$/;

/**
 * Reads a date text of the back end. A day, such as a birthday, is that calendar day in the zone of the device and
 * never passes through UTC; a time without an offset is UTC.
 */
export function parseServerDate(text: string) {
  const iso = text.trim().replace(" ", "T");
  return parseISO(TIME_WITHOUT_OFFSET.test(iso) ? `${iso}Z` : iso);
}
