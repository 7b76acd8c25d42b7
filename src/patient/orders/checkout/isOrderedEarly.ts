import type { RuntimeConfig } from "@/core/config/runtimeConfig";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getRenewability } from "@/domain/medication/getRenewability";
import type { CartItem } from "../../medication/cart/storedCart";

/**
 * Whether more than a third of the last fill should still be left: the pharmacy then asks why. What is ordered by hand doesn't go
 * by the next renewal.
 */
export function isOrderedEarly(item: CartItem, featureFlags: RuntimeConfig["featureFlags"]) {
  const lastFill = item.latest_prescription[0]?.latest_service[0]?.service_date;
  const renewability = getRenewability({ ...item, auto_renew: false }, featureFlags);
  if (!lastFill || !renewability.remainingServices) return false;
  const filledAt = parseServerDate(lastFill).getTime();
  const third = Math.round((renewability.nextServiceDate.getTime() - filledAt) / 3);
  return Date.now() < filledAt + 2 * third;
}
