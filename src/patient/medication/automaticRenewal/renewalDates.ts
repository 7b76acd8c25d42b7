import { differenceInCalendarDays } from "date-fns";

/** An order is there this many days before its medication is needed. */
export const daysBetweenArrivalAndRenewal = 2;

/** The code of the week in which a day lies, such as "F84_S7": periods of 28, 56 or 84 days follow each other from the tenant's cycle start. */
export function getRenewalScheduleCode(firstRenewal: Date, cycleDays: number, cycleStart: Date) {
  return `F${cycleDays}_S${getSlot(firstRenewal, cycleDays, cycleStart)}`;
}

function getSlot(day: Date, cycleDays: number, cycleStart: Date) {
  const passedDays = differenceInCalendarDays(day, cycleStart) % cycleDays;
  return Math.floor((passedDays < 0 ? passedDays + cycleDays : passedDays) / 7) + 1;
}
