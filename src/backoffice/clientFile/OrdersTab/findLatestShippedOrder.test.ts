/*
 * Pins down which order counts as shipped last: the newest parcel of each order decides, so order
 * 3 with January 6 beats order 2 with January 5.
 */
import { expect, test } from "vitest";
import { findLatestShippedOrder } from "./findLatestShippedOrder";

const order = (id: number, ...times: string[]) => ({ id, shipments: times.map((created_at) => ({ created_at })) });

test.each([
  ["its newest parcel counts", [order(1), order(2, "2030-01-05"), order(3, "2030-01-01", "2030-01-06")], 3],
  ["without parcels the first one", [order(1), order(2)], 1],
  ["of equal ones the first", [order(1), order(2, "2030-01-05"), order(3, "2030-01-05")], 2],
  ["none", [], undefined],
])("%s", (_, orders, id) => {
  expect(findLatestShippedOrder(orders)?.id).toBe(id);
});
