import { parseServerDate } from "./parseServerDate";

/** Swedish days are written as the back end writes them. */
const formatter = new Intl.DateTimeFormat("sv-SE", { timeZone: "America/Toronto" });

/** Today as the back end counts it: the day in the pharmacies' time zone, wherever the device is. */
export function getPharmacyDay() {
  return parseServerDate(formatter.format(new Date()));
}
