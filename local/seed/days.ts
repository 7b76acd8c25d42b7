import { pharmacyDay } from "../pharmacyDay";

const dayLength = 86_400_000;

/** The day that lies `offset` days from today, as "2026-03-12". */
export function day(offset: number) {
  return new Date(startOfToday() + offset * dayLength).toISOString().slice(0, 10);
}

/** A moment of that day. Nothing in the seeds happens today after the pharmacy opened. */
export function moment(offset: number, time = "14:00") {
  return `${day(offset)}T${time}:00Z`;
}

/** The first day from `offset` on that every carrier delivers on: Tuesday to Friday. */
export function deliveryDay(offset: number) {
  let open = offset;
  while (![2, 3, 4, 5].includes(weekday(open))) open += 1;
  return open;
}

/** The first day from `offset` on that falls on this weekday, Sunday being 0. */
export function nextWeekday(offset: number, wanted: number) {
  return offset + ((wanted - weekday(offset) + 7) % 7);
}

/** Somebody's birthday who is this old. */
export function birthday(age: number, daysAgo = 100) {
  const date = new Date(startOfToday() - daysAgo * dayLength);
  date.setUTCFullYear(date.getUTCFullYear() - age);
  return date.toISOString().slice(0, 10);
}

function weekday(offset: number) {
  return new Date(startOfToday() + offset * dayLength).getUTCDay();
}

function startOfToday() {
  return Date.parse(pharmacyDay());
}
