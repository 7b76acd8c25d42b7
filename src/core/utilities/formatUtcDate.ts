import { type FormatOptions, format } from "date-fns";
import { parseServerDate } from "./parseServerDate";

/** Writes a timestamp of the back end in the zone of the device, with a localized format such as "PPPP" or "PPp". */
export function formatUtcDate(text: string, localizedFormat: string, options?: FormatOptions) {
  return format(parseServerDate(text), localizedFormat, options);
}
