import { addHours, addMonths, max, startOfToday } from "date-fns";
import { addBusinessDays } from "@/domain/delivery/businessDays";
import { addDelay, shipmentRateDelay } from "@/domain/delivery/shipmentDelay";
import { isClosedDay } from "./closedWeekdays";

interface ArrivalWindow {
  start: Date;
  /** The first moment that is too late. */
  end: Date;
}

type ShipmentRate = Parameters<typeof shipmentRateDelay>[0];
type CarrierRate = ShipmentRate & Parameters<typeof isClosedDay>[1];

/**
 * When an order that is placed today may arrive: the carrier takes it on the next business day at the earliest. Holidays
 * are for the calendar to close.
 */
export function getArrivalWindow(rate?: ShipmentRate | null, waitNBusinessDays = 0): ArrivalWindow {
  const today = startOfToday();
  const soonest = rate ? addDelay(addBusinessDays(today, 1), shipmentRateDelay(rate)) : addBusinessDays(today, 4);
  const start = max([soonest, addBusinessDays(today, waitNBusinessDays)]);
  // The hour lets the last day in, which begins exactly three months later.
  return { start, end: addHours(addMonths(start, 3), 1) };
}

/** True, or what speaks against a day. It may have been chosen days ago, and for a place that another carrier serves. */
export function validateArrivalDate(
  date: Date | null | undefined,
  rate?: CarrierRate | null,
  waitNBusinessDays?: number,
) {
  const { start, end } = getArrivalWindow(rate, waitNBusinessDays);
  if (!date) return "required";
  if (date >= end) return "late";
  if (date < start) return "early";
  return !isClosedDay(date, rate) || "closed";
}
