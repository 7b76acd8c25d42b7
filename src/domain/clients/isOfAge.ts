import { addYears, startOfToday } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";

/** Whether somebody has had that birthday; today counts. In a common year, who was born on 29 February has it on the 28th. */
export function isOfAge(birthday: string | null | undefined, years: number, today = startOfToday()) {
  return Boolean(birthday) && addYears(parseServerDate(birthday!), years) <= today;
}
