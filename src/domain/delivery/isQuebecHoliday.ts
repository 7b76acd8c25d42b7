import { addDays, isSameDay } from "date-fns";
import { Weekday } from "@/kit/fields/calendarNames";

/** Tells the statutory holidays of Quebec. Business days do not skip them: whoever plans a delivery asks here. */
export function isQuebecHoliday(date: Date) {
  const month = date.getMonth() + 1;
  const day = date.getDate();
  const weekday = date.getDay();
  const isMondayBetween = (from: number, to: number) => weekday === Weekday.Monday && day >= from && day <= to;

  if (month === 1 && day === 1) return true;
  if (month === 5 && isMondayBetween(18, 24)) return true;
  if (month === 9 && isMondayBetween(1, 7)) return true;
  if (month === 10 && isMondayBetween(8, 14)) return true;
  if (isHolidayOrDayGivenForIt(date, 6, 24)) return true;
  if (isHolidayOrDayGivenForIt(date, 7, 1)) return true;
  if (isHolidayOrDayGivenForIt(date, 12, 25)) return true;

  const easter = getEasterSunday(date.getFullYear());
  return isSameDay(date, addDays(easter, -2)) || isSameDay(date, addDays(easter, 1));
}

/** A holiday on a Saturday gives the Friday before as well, one on a Sunday the Monday after. */
function isHolidayOrDayGivenForIt(date: Date, month: number, day: number) {
  const holiday = new Date(date.getFullYear(), month - 1, day);
  if (isSameDay(date, holiday)) return true;
  if (date.getDay() === Weekday.Friday) return isSameDay(date, addDays(holiday, -1));
  if (date.getDay() === Weekday.Monday) return isSameDay(date, addDays(holiday, 1));
  return false;
}

/** The Gregorian computus, by Oudin's method. */
function getEasterSunday(year: number) {
  const { floor } = Math;
  const golden = year % 19;
  const century = floor(year / 100);
  const h = (century - floor(century / 4) - floor((8 * century + 13) / 25) + 19 * golden + 15) % 30;
  const i = h - floor(h / 28) * (1 - floor(29 / (h + 1)) * floor((21 - golden) / 11));
  const l = i - ((year + floor(year / 4) + i + 2 - century + floor(century / 4)) % 7);
  const month = 3 + floor((l + 40) / 44);
  const day = l + 28 - 31 * floor(month / 4);
  return new Date(year, month - 1, day);
}
