import { addMonths, differenceInDays, differenceInMonths, differenceInYears } from "date-fns";
import { parseServerDate } from "./parseServerDate";

/** A person's age for staff: years from the first birthday on, months and days before. English only. */
export function formatAge(dateOfBirth: string, now = new Date()) {
  const birth = parseServerDate(dateOfBirth);
  const years = differenceInYears(now, birth);
  if (years >= 1) return `${years} years`;
  const months = differenceInMonths(now, birth);
  const days = differenceInDays(now, months > 0 ? addMonths(birth, months) : birth);
  return [months > 0 && `${months} months`, days > 0 && `${days} days`].filter(Boolean).join(", ");
}
