import { isFuture, startOfDay } from "date-fns";

export interface DateParts {
  day: string;
  month: string;
  year: string;
}

/** Gives the date as "YYYY-MM-DD", or the code of what is wrong with it. Dates are the device's calendar days. */
export function readDateOfBirth({ day, month, year }: DateParts): { date: string } | { code: string } {
  if (!day || !month || !year) return { code: "required" };
  const [dayNumber, monthNumber, yearNumber] = [Number(day), Number(month), Number(year)];
  // Years below 100 would be taken for those of the last century.
  const date = startOfDay(new Date(2000, 0, 1));
  date.setFullYear(yearNumber, monthNumber - 1, dayNumber);
  const isCalendarDate = date.getDate() === dayNumber && date.getMonth() === monthNumber - 1;
  if (!isCalendarDate || date.getFullYear() !== yearNumber) return { code: "invalid" };
  if (yearNumber < 1900) return { code: "past" };
  if (isFuture(date)) return { code: "future" };
  const pad = (number: number) => String(number).padStart(2, "0");
  return { date: `${yearNumber}-${pad(monthNumber)}-${pad(dayNumber)}` };
}
