import { useForm } from "react-hook-form";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getOrderAddress, getOrderLocker } from "@/domain/delivery/orderPlace";
import { addDelay, shipmentRateDelay, subtractDelay } from "@/domain/delivery/shipmentDelay";
import type { AdminOrder } from "../AdminOrder";
import type { RateWithDetails } from "../useShopRates";
import { type PackageDimensions, type PackageFormat, packageFormats } from "./packageFormats";
import { validatePickUpDate } from "./validatePickUpDate";

export const carrierChangeReasons = [
  "REQUESTED_BY_PATIENT",
  "EMERGENCY_DELIVERY",
  "UNRELIABLE_PARTNER",
  "OTHER",
] as const;

export interface ShipmentFormValues extends PackageDimensions {
  format: { value: PackageFormat };
  weight_in_g: string;
  carrier_change_reason: { value: (typeof carrierChangeReasons)[number] } | null;
  carrier_change_reason_detail: string;
  /** None until somebody chooses: the first one then counts, if there is one. */
  rate: RateWithDetails["code"] | null;
  /** Nobody types it: it follows from the rate. */
  shipping_date: null;
}

export type ShipmentPlan = ReturnType<typeof useShipmentPlan>["plan"];
export type ShipmentForm = ReturnType<typeof useShipmentPlan>["form"];

/** The form, and what follows from the rate that is chosen in it. */
export function useShipmentPlan(order: AdminOrder, rates: readonly RateWithDetails[]) {
  // A wish that belongs to the patient's address says nothing of a locker.
  const preferredCarrier = getOrderLocker(order) ? null : getOrderAddress(order)?.preferred_carrier;
  const suggestedRate = rates[0];
  // Staff insist on that carrier because others fail there: none takes its place unasked.
  const firstRate = preferredCarrier ? rates.find(({ carrier }) => carrier === preferredCarrier) : suggestedRate;

  const form = useForm<ShipmentFormValues>({
    defaultValues: {
      format: { value: "smallEnvelope" },
      ...packageFormats.smallEnvelope,
      weight_in_g: "50",
      carrier_change_reason: null,
      carrier_change_reason_detail: "",
      rate: null,
      shipping_date: null,
    },
  });
  const rateCode = form.watch("rate");
  // A choice for another destination counts no more when that rate isn't offered here.
  const chosenRate = rates.find(({ code }) => code === rateCode) ?? firstRate;

  const datingRate = chosenRate ?? suggestedRate;
  const delay = datingRate && shipmentRateDelay(datingRate);
  const pickUp =
    delay && order.planned_arrival_date ? subtractDelay(parseServerDate(order.planned_arrival_date), delay) : undefined;

  const plan = {
    suggestedRate,
    preferredCarrier,
    chosenRate,
    pickUp,
    arrival: delay && pickUp && addDelay(pickUp, delay),
    needsReason:
      chosenRate !== undefined &&
      chosenRate.carrier !== suggestedRate?.carrier &&
      chosenRate.carrier !== preferredCarrier,
  };
  form.register("rate", { validate: () => Boolean(chosenRate) || "required" });
  form.register("shipping_date", {
    validate: () => !chosenRate || (validatePickUpDate(pickUp, chosenRate) ?? true),
  });
  return { form, plan };
}
