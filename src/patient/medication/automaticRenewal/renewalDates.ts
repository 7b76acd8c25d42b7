import { addDays, differenceInCalendarDays } from "date-fns";
import { getPharmacyDay } from "@/core/utilities/getPharmacyDay";

/** An order is there this many days before its medication is needed. */
export const daysBetweenArrivalAndRenewal = 2;

/** The code of the week in which a day lies, such as "F84_S7": periods of 28, 56 or 84 days follow each other from the tenant's cycle start. */
export function getRenewalScheduleCode(firstRenewal: Date, cycleDays: number, cycleStart: Date) {
  return `F${cycleDays}_S${getSlot(firstRenewal, cycleDays, cycleStart)}`;
}

/**
 * The chosen first day until it has passed, then its weekday in the same week of each period. The back end works out the
 * same day for the patient's record.
 */
export function getNextRenewalDate(code: string, startDate: Date, cycleStart: Date) {
  const [, cycleDays, slot] = (/^F(\d+)_S(\d+)$/.exec(code) ?? []).map(Number);
  if (!cycleDays) return undefined;
  const passedDays = differenceInCalendarDays(getPharmacyDay(), startDate);
  if (passedDays <= 0) return startDate;

  const nextWeekday = addDays(startDate, Math.ceil(passedDays / 7) * 7);
  for (let week = 0; week < cycleDays / 7; week++) {
    const day = addDays(nextWeekday, week * 7);
    if (getSlot(day, cycleDays, cycleStart) === slot) return day;
  }
  return undefined;
}

function getSlot(day: Date, cycleDays: number, cycleStart: Date) {
  const passedDays = differenceInCalendarDays(day, cycleStart) % cycleDays;
  return Math.floor((passedDays < 0 ? passedDays + cycleDays : passedDays) / 7) + 1;
}
