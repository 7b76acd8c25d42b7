/*
 * Derives from an order what the code around shipments needs: the type of one, whether it is
 * picked up, and the input for comparing rates.
 */
import { getOrderAddress, getOrderLocker } from "@/domain/delivery/orderPlace";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import type { RateShoppingArgs } from "../useShopRates";

export type Shipment = AdminOrder["shipments"][number];

export function isPickedUp({ delivery_type }: AdminOrder) {
  return delivery_type === "PICK_UP";
}

/** What the carriers' rates depend on. */
export function describeParcel(order: AdminOrder): RateShoppingArgs {
  // A locker's postcode goes before the address's. Unknown flags count as false, and the amount
  // turns from cents into dollars: 12345 becomes 123.45.
  return {
    deliveryPostalCode: (getOrderLocker(order) ?? getOrderAddress(order))?.postcode,
    containsNarcotics: order.has_narcotic_drugs ?? false,
    containsRefrigerated: order.has_refrigerated_drugs ?? false,
    plannedArrivalDate: order.planned_arrival_date ?? undefined,
    orderValueDollars: (getOrderInvoice(order)?.total_rx_amount ?? 0) / 100,
  };
}
