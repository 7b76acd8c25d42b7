import { addDays, addYears, startOfDay, subDays } from "date-fns";
import { getOrderRate } from "@/domain/delivery/orderPlace";
import { getArrivalWindow } from "../../delivery/arrivalWindow";
import { CHECKOUT_WAIT_BUSINESS_DAYS } from "../../delivery/checkoutWaitBusinessDays";
import { findFirstOpenDay, getClosedWeekdays, isClosedDay } from "../../delivery/closedWeekdays";
import { findAddress, findLocker } from "../../delivery/findPlace";
import type { AutoRenewExtraData, AutoRenewFormValues } from "./AutoRenewFormValues";
import { daysBetweenArrivalAndRenewal } from "./renewalDates";

type ShipmentRate = Parameters<typeof getArrivalWindow>[0] & Parameters<typeof getClosedWeekdays>[0];

/** The days that can be the first: its order arrives before, and later ones on the same weekday. */
export function getFirstRenewalDays(rate: ShipmentRate) {
  const isClosed = (day: Date) =>
    getClosedWeekdays(rate).includes(day.getDay()) || isClosedDay(subDays(day, daysBetweenArrivalAndRenewal), rate);
  const { start } = getArrivalWindow(rate, CHECKOUT_WAIT_BUSINESS_DAYS);
  const earliest = findFirstOpenDay(startOfDay(addDays(start, daysBetweenArrivalAndRenewal)), isClosed);
  const latest = subDays(addYears(earliest, 1), 1);

  const validate = (day?: Date | null) => {
    if (!day) return "required";
    if (day < earliest) return "early";
    if (day > latest) return "late";
    return !isClosed(day) || "closed";
  };
  return { earliest, latest, isClosed, validate };
}

/** How the place is served that was chosen for renewals. Nobody knows it as long as there is none. */
export function findRenewalRate(
  delivery: AutoRenewFormValues["delivery"],
  { patient, lockers }: AutoRenewExtraData,
): ShipmentRate {
  if (!delivery) return undefined;
  const { deliveryType, addressId, lockerId } = delivery;
  const places = { locker: findLocker(lockers, lockerId), address: findAddress(patient, addressId) };
  return getOrderRate({ delivery_type: deliveryType, ...places });
}
