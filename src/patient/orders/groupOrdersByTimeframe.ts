/*
 * Sorts a patient's orders by arrival and deals them into four sections. `getTimeframe` picks the
 * section against the start of today, and since the loop runs over the sorted copy, each section
 * stays in order of arrival.
 */
import { addWeeks, isValid, startOfToday } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import type { config_order_status_enum, config_shipment_status_enum } from "@/schema/generated/enumerations";

interface TimedOrder {
  status: config_order_status_enum;
  shipment_status?: config_shipment_status_enum | null;
  planned_arrival_date?: string | null;
}

type OrderTimeframe = "ongoing" | "planned" | "past" | "cancelled";

/** The sections of the patient's orders, each by the day on which they arrive. One without a date is in none. */
export function groupOrdersByTimeframe<Order extends TimedOrder>(orders: readonly Order[]) {
  const groups: Record<OrderTimeframe, Order[]> = { ongoing: [], planned: [], past: [], cancelled: [] };
  for (const order of orders.toSorted(compareArrivals)) {
    const timeframe = getTimeframe(order);
    if (timeframe) groups[timeframe].push(order);
  }
  return groups;
}

function compareArrivals(one: TimedOrder, other: TimedOrder) {
  // Dates written as year-month-day sort correctly as text. A missing one counts as empty and
  // comes first.
  return (one.planned_arrival_date ?? "").localeCompare(other.planned_arrival_date ?? "");
}

function getTimeframe(order: TimedOrder): OrderTimeframe | undefined {
  const today = startOfToday();
  const arrival = parseServerDate(order.planned_arrival_date ?? "");
  if (isOrderCancelled(order)) return "cancelled";
  if (order.shipment_status === "DELIVERED" && arrival < today) return "past";
  // Also takes overdue orders that aren't delivered. On 2025-03-01 the limit is 2025-03-15, itself
  // included.
  if (arrival <= addWeeks(today, 2)) return "ongoing";
  // An invalid date fails both comparisons above and ends here without a section.
  if (isValid(arrival)) return "planned";
}
