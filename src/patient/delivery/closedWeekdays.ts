/*
 * Decides on which days a carrier doesn't deliver, from its weekdays off and the Quebec holidays,
 * and finds the first day that a given test leaves open.
 */
import { addDays } from "date-fns";
import { isQuebecHoliday } from "@/domain/delivery/isQuebecHoliday";
import { Weekday } from "@/kit/fields/calendarNames";
import type { config_shipment_provider_enum } from "@/schema/generated/enumerations";

/** Days on which a carrier brings nothing. */
const CLOSED_WEEKDAYS_CANADA_POST: number[] = [Weekday.Sunday, Weekday.Saturday];
const CLOSED_WEEKDAYS_OTHER_CARRIERS: number[] = [Weekday.Sunday, Weekday.Monday];

type CarrierRate = { carrier?: config_shipment_provider_enum | null } | null | undefined;

/** While nobody knows which carrier it will be, a day must suit them all. */
export function getClosedWeekdays(rate?: CarrierRate) {
  // The union is Sunday, Saturday and Monday; the Set drops the second Sunday.
  if (!rate) return [...new Set([...CLOSED_WEEKDAYS_CANADA_POST, ...CLOSED_WEEKDAYS_OTHER_CARRIERS])];
  // A rate that names no carrier gets the second list, not the union.
  return rate.carrier === "CANADA_POST" ? CLOSED_WEEKDAYS_CANADA_POST : CLOSED_WEEKDAYS_OTHER_CARRIERS;
}

export function isClosedDay(day: Date, rate: CarrierRate) {
  return getClosedWeekdays(rate).includes(day.getDay()) || isQuebecHoliday(day);
}

export function findFirstOpenDay(start: Date, isClosed: (day: Date) => boolean) {
  let day = start;
  // An open start is returned as it is. The loop ends only when isClosed lets a day through.
  while (isClosed(day)) day = addDays(day, 1);
  return day;
}
