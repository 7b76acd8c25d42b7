import { addDays } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";

/** The order that can still take what is in the cart: it arrives no sooner than in two days. */
export function findExtendableOrder<Order extends { planned_arrival_date?: string | null }>(orders: readonly Order[]) {
  const soonest = addDays(new Date(), 2);
  return orders.find(({ planned_arrival_date }) => parseServerDate(planned_arrival_date ?? "") >= soonest);
}
