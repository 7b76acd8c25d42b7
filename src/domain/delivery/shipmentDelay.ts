import { addDays } from "date-fns";
import type { config_shipment_delay_type_enum } from "@/schema/generated/enumerations";
import { addBusinessDays, businessDayOnOrBefore } from "./businessDays";

/** How long a carrier takes from the pharmacy to the door. */
export interface ShipmentDelay {
  days: number;
  type: config_shipment_delay_type_enum;
}

interface ShipmentRate {
  delay: number;
  delay_type: config_shipment_delay_type_enum;
}

export function shipmentRateDelay(rate: ShipmentRate): ShipmentDelay {
  return { days: rate.delay, type: rate.delay_type };
}

/** The day on which the carrier must take what is to arrive on the date: always Monday to Friday. */
export function subtractDelay(date: Date, { days, type }: ShipmentDelay) {
  if (type === "CALENDAR_DAYS") return businessDayOnOrBefore(addDays(date, -days));
  return addBusinessDays(businessDayOnOrBefore(date), -days);
}

/** The day of arrival of what the carrier takes on the date. */
export function addDelay(date: Date, { days, type }: ShipmentDelay) {
  return type === "CALENDAR_DAYS" ? addDays(date, days) : addBusinessDays(date, days);
}
