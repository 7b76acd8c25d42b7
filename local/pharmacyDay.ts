import { TZDate } from "@date-fns/tz";
import { format } from "date-fns";

/** The pharmacy's time, wherever this machine stands. */
export function pharmacyTime(now = new Date()) {
  return new TZDate(now, "America/Toronto");
}

/** Today in the pharmacy, as "2026-03-12". */
export function pharmacyDay() {
  return format(pharmacyTime(), "yyyy-MM-dd");
}
