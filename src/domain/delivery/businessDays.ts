import { addDays, isWeekend } from "date-fns";

/** Moves a date by days from Monday to Friday, backwards for a negative count. Holidays count like any weekday. */
export function addBusinessDays(date: Date, count: number) {
  const step = count < 0 ? -1 : 1;
  let moved = date;
  for (let left = Math.abs(count); left >= 1; left--) {
    do moved = addDays(moved, step);
    while (isWeekend(moved));
  }
  return moved;
}

/** The date itself from Monday to Friday, else the Friday before. */
export function businessDayOnOrBefore(date: Date) {
  return isWeekend(date) ? addBusinessDays(date, -1) : date;
}
