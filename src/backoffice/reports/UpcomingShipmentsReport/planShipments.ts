import { format } from "date-fns";
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { subtractDelay } from "@/domain/delivery/shipmentDelay";
import type { admin_order_detailsFragment } from "../../orders/lifecycle/AdminOrderDetails.generated";
import { isOrderPaid, isOrderRenewed, isOrderVerified } from "../../orders/lifecycle/orderPredicates";

type Order = admin_order_detailsFragment;

/** The orders that a carrier takes on a day, the one that is furthest behind first. What should have left before leaves today. */
export function getOrdersOfDay(orders: readonly Order[], day: string, today: string) {
  return orders
    .map(forgetLostParcel)
    .filter((order) => order.carrier !== "OTHER" && getShippingDate(order, today) === day)
    .toSorted(compareProgress);
}

/** What was lost has to leave once more, and still needs its label. */
function forgetLostParcel(order: Order): Order {
  return order.shipment_is_lost
    ? { ...order, shipping_date: null, shipment_status: null, shipment_label_printed_at: null }
    : order;
}

/** What has neither its label nor left is still to leave, whatever day was planned. */
function getShippingDate(order: Order, today: string) {
  const day = order.shipping_date ?? getPlannedDay(order);
  const isHere = !order.shipment_label_printed_at && (order.shipment_status ?? "PENDING") === "PENDING";
  return isHere && day < today ? today : day;
}

function getPlannedDay({ planned_arrival_date, shipping_delay, shipping_delay_type }: Order) {
  const arrival = parseServerDate(planned_arrival_date ?? fail("Order has no planned arrival date"));
  const type = shipping_delay_type ?? "BUSINESS_DAYS";
  return format(subtractDelay(arrival, { days: Number(shipping_delay), type }), "yyyy-MM-dd");
}

const milestones = [
  "shipment_label_printed_at",
  "verified_at",
  "renewed_at",
  "confirmed_at",
  "planned_arrival_date",
] as const satisfies (keyof Order)[];

function compareProgress(one: Order, other: Order) {
  const deciding = milestones.find((milestone) => Boolean(one[milestone]) !== Boolean(other[milestone]));
  if (deciding) return one[deciding] ? 1 : -1;
  return (other.score ?? 0) - (one.score ?? 0);
}

/** How many of a day's orders have reached each stage. */
export function countStages(orders: readonly Order[]) {
  const count = (isReached: (order: Order) => boolean) => orders.filter(isReached).length;
  return {
    CONFIRMED: orders.length,
    RENEWED: count(isOrderRenewed),
    VERIFIED: count(isOrderVerified),
    SHIPPING_LABEL_PRINTED: count((order) => Boolean(order.shipment_label_printed_at) && isOrderPaid(order)),
    paid: count(isOrderPaid),
  };
}

/** From 0 to 1. Labels count against what is paid, since only that may leave. */
export function upcomingShipmentsProgress(stages: ReturnType<typeof countStages>) {
  const done = stages.RENEWED + stages.VERIFIED + stages.SHIPPING_LABEL_PRINTED;
  return done / (2 * stages.CONFIRMED + stages.paid);
}
