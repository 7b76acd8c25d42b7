import { differenceInYears, startOfToday } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";

/** Whether somebody has had that birthday; today counts. */
export function isOfAge(birthday: string | null | undefined, years: number, today = startOfToday()) {
  return Boolean(birthday) && differenceInYears(today, parseServerDate(birthday!)) >= years;
}
