import { parseServerDate } from "@/core/utilities/parseServerDate";

interface ShippedOrder {
  shipments: readonly { created_at: string }[];
}

/** The order whose parcel was made last; the first one when none has any. */
export function findLatestShippedOrder<Order extends ShippedOrder>(orders: readonly Order[]): Order | undefined {
  return orders.toSorted((one, other) => getShippingTime(other) - getShippingTime(one))[0];
}

function getShippingTime({ shipments }: ShippedOrder) {
  return Math.max(0, ...shipments.map(({ created_at }) => parseServerDate(created_at).getTime()));
}
