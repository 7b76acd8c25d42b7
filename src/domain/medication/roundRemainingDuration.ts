import type { Duration } from "date-fns";

const daysOfMonth = 30;

/** Whole months from one month on, else whole days: what is nearly full counts as full. */
export function roundRemainingDuration({ months = 0, days = 0 }: Pick<Duration, "months" | "days">) {
  const allMonths = months + days / daysOfMonth;
  return allMonths >= 1 ? { months: round(allMonths) } : { days: round(months * daysOfMonth + days) };
}

function round(value: number) {
  return Math.min(Math.floor(1.1 * value + 0.1), Math.ceil(value));
}
