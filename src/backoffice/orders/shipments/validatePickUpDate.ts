import { addDays, startOfToday } from "date-fns";
import type { RateWithDetails } from "../useShopRates";

/** Why a carrier can't take a parcel on a day; nothing when it can. */
export function validatePickUpDate(pickUp: Date | undefined, { integration, carrier }: RateWithDetails) {
  const today = startOfToday();
  if (!pickUp) return "required";
  if (integration === "SHIP_ENGINE" && carrier === "PUROLATOR" && pickUp > addDays(today, 10)) {
    return "purolatorTenDaysInFuture";
  }
  return pickUp < today && carrier !== "OTHER" ? "inThePast" : undefined;
}
