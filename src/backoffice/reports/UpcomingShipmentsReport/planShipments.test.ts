/*
 * Pins down how orders are assigned to a day and sorted, and how a day's progress is counted. Both
 * tests build their orders with `make` and change only the columns that matter to the case.
 */
import { expect, test } from "vitest";
import type { admin_order_detailsFragment } from "../../orders/lifecycle/AdminOrderDetails.generated";
import { countStages, getOrdersOfDay, upcomingShipmentsProgress } from "./planShipments";

const at = "2026-03-01T10:00:00";
/**
 * Unchanged, an order arrives on Thursday 12 March after two business days, so it is due to leave
 * on Tuesday the 10th, the `today` of the first test.
 */
const make = (columns: object) =>
  ({
    planned_arrival_date: "2026-03-12",
    shipping_delay: 2,
    shipping_delay_type: "BUSINESS_DAYS",
    carrier: "PUROLATOR",
    confirmed_at: at,
    renewed_at: null,
    verified_at: null,
    shipment_label_printed_at: null,
    ...columns,
  }) as unknown as admin_order_detailsFragment;

test("a day's orders come by what they lack, then by priority", () => {
  const orders = [
    make({ id: 1, verified_at: at, renewed_at: at }),
    make({ id: 2, renewed_at: at, score: 1 }),
    make({ id: 3, renewed_at: at, score: 2 }),
    make({ id: 4 }),
    make({ id: 5, carrier: "OTHER" }),
    make({ id: 6, shipping_date: "2026-03-11" }),
    // Only what has its label, or has left without, keeps a day that has passed.
    make({ id: 7, planned_arrival_date: "2026-03-09", score: 1 }),
    make({ id: 8, shipping_date: "2026-03-09", score: 0.5 }),
    make({ id: 10, shipping_date: "2026-03-09", shipment_label_printed_at: at }),
    make({ id: 11, shipping_date: "2026-03-09", shipment_status: "DELIVERED" }),
    make({
      id: 9,
      planned_arrival_date: "2026-03-09",
      shipping_date: "2026-03-05",
      shipment_label_printed_at: at,
      shipment_status: "SHIPPED",
      shipment_is_lost: true,
      score: 2,
    }),
  ];
  const today = "2026-03-10";
  // Orders 9, 7, 8 and 4 are only confirmed and follow their scores 2, 1, 0.5 and none; 9 is lost,
  // so its label no longer counts. Then come the renewed 3 and 2, and the verified 1. Order 5
  // drops out for its carrier, while 10 and 11 stay on the 9th.
  expect(getOrdersOfDay(orders, today, today).map(({ id }) => id)).toEqual([9, 7, 8, 4, 3, 2, 1]);
  expect(getOrdersOfDay(orders, "2026-03-11", today).map(({ id }) => id)).toEqual([6]);
});

test("a day's progress counts labels against what is paid", () => {
  const renewed = { renewed_at: at };
  const paid = { ...renewed, verified_at: at, invoice_status: "PAID" };
  const stages = countStages([
    make({ ...paid, shipment_label_printed_at: at }),
    make(paid),
    make({ ...renewed, invoice_status: "PAID" }),
    make({ invoice_status: "PAID" }),
    make({ shipment_label_printed_at: at }),
  ]);
  // The last order has a label but isn't paid, so only one label counts.
  expect(stages).toEqual({ CONFIRMED: 5, RENEWED: 3, VERIFIED: 2, SHIPPING_LABEL_PRINTED: 1, paid: 4 });
  // 3 + 2 + 1 steps are done, out of 2 * 5 for renewing and verifying plus 4 for labels.
  expect(upcomingShipmentsProgress(stages)).toBeCloseTo(6 / 14);
});
