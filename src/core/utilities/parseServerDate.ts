import { parseISO } from "date-fns";

const timeWithoutOffset = /T\d[\d:.,]*$/;

/**
 * Reads a date text of the back end. A day, such as a birthday, is that calendar day in the zone of the device and
 * never passes through UTC; a time without an offset is UTC.
 */
export function parseServerDate(text: string) {
  const iso = text.trim().replace(" ", "T");
  return parseISO(timeWithoutOffset.test(iso) ? `${iso}Z` : iso);
}
