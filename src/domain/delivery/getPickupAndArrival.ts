/*
 * Works out the two dates in a fixed order: first the delay, then the pick-up, then the arrival
 * counted forward from that pick-up. The place an order goes to decides whether a rate is needed
 * at all, and the newest shipment's data come before the order's.
 */
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getOrderAddress, getOrderLocker, getOrderRate } from "./orderPlace";
import { addDelay, type ShipmentDelay, shipmentRateDelay, subtractDelay } from "./shipmentDelay";

type ShipmentRate = Parameters<typeof shipmentRateDelay>[0];

interface Address {
  deleted_at?: string | null;
  default_shipment_rate?: ShipmentRate | null;
}

interface PlannedOrder {
  status?: string;
  planned_arrival_date?: string | null;
  /** Newest first. */
  shipments: { shipping_date?: string | null; shipment_rate_v3?: ShipmentRate | null }[];
  shipment_rate_v3?: ShipmentRate | null;
  delivery_type?: string | null;
  locker?: Address | null;
  address?: Address | null;
  patient?: { default_address?: Address | null } | null;
}

interface PickupAndArrival {
  pickup: Date;
  arrival: Date;
}

/**
 * Used only when there is neither a locker nor an address; a rate on the order or shipment is
 * ignored then.
 */
const delayWithoutAddress: ShipmentDelay = { days: 3, type: "BUSINESS_DAYS" };

/** When the carrier takes an order, and when it reaches the patient if it does: not always the planned day. */
export function getPickupAndArrival(order: PlannedOrder): PickupAndArrival {
  const [shipment] = order.shipments;
  // The rate is taken from the shipment, then the order, then the place's default. A known place
  // without any rate goes to fail() instead of falling back to three days.
  const delay =
    (getOrderLocker(order) ?? getOrderAddress(order))
      ? shipmentRateDelay(shipment?.shipment_rate_v3 ?? getOrderRate(order) ?? fail())
      : delayWithoutAddress;
  const pickup = shipment?.shipping_date
    ? parseServerDate(shipment.shipping_date)
    : subtractDelay(parseServerDate(order.planned_arrival_date ?? ""), delay);
  // Arrival can come before the planned day, since a pick-up moved off a weekend moves it along.
  return { pickup, arrival: addDelay(pickup, delay) };
}
