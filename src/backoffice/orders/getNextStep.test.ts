/*
 * Runs getNextStep over a table of orders, where a row holds a name, an order and the expected
 * step, with undefined for no step. The orders grow out of one another by spreading, from one with
 * nothing done to one that is paid, so a row shows just what sets it apart.
 */
import { expect, test } from "vitest";
import type { AdminOrder } from "./AdminOrder";
import { getNextStep } from "./getNextStep";

const time = "2030-01-10T15:00:00+00:00";
/**
 * deleted_at has to be null and not left out: the function compares with null, so undefined would
 * count as deleted.
 */
const nothingYet = { deleted_at: null, invoices: [], unsettled_invoices: [], shipments: [] };
const confirmed = { ...nothingYet, details: { confirmed_at: time } };
/**
 * 500 is still open here, while the paid order below has a balance of 0.
 */
const invoiced = { ...confirmed, invoices: [{ balance: 500, outdated: false }] };
const paid = { ...confirmed, invoices: [{ balance: 0, outdated: false }] };
const ship = (integration: string, lost = false) => [{ lost, shipment_rate_v3: { integration } }];
/**
 * The given fields come after the balance of 0. With 499 of 500 given back, 1 is still kept and a
 * refund is due; with 500 nothing is.
 */
const cancel = (invoice: object) => ({
  ...confirmed,
  invoices: [{ balance: 0, ...invoice }],
  details: { confirmed_at: time, cancelled_by: { patient: {} } },
});

test.each([
  ["new", { ...nothingYet, details: { confirmed_at: null } }, "CONFIRM"],
  ["new, and cancelled", { ...nothingYet, details: { confirmed_at: null, status: "CLIENT_CANCELLED" } }, undefined],
  ["paid, and cancelled", cancel({ paid: 500, refunded_amount: 0, outdated: true }), "REFUND"],
  ["paid, cancelled, and given back in part", cancel({ paid: 500, refunded_amount: 499 }), "REFUND"],
  ["paid, cancelled, and given back", cancel({ paid: 500, refunded_amount: 500 }), undefined],
  ["deleted", { ...confirmed, deleted_at: time }, undefined],
  ["confirmed", confirmed, "PREVIEW_INVOICE"],
  ["invoiced", invoiced, "PAY"],
  ["with an outdated invoice", { ...confirmed, invoices: [{ balance: 500, outdated: true }] }, undefined],
  ["with payments on another invoice", { ...invoiced, unsettled_invoices: [{ id: 1 }] }, undefined],
  ["paid", paid, "ADD_SHIPMENT"],
  ["sent before it was paid", { ...invoiced, shipments: ship("SHIP_ENGINE") }, "PAY"],
  ["with a carrier that reports", { ...paid, shipments: ship("SHIP_ENGINE") }, undefined],
  ["with a carrier that reports nothing", { ...paid, shipments: ship("MANUAL") }, "MARK_AS_DELIVERED"],
  [
    "delivered",
    {
      ...paid,
      shipments: ship("MANUAL"),
      details: { confirmed_at: time, shipment_status: "DELIVERED", shipment_is_lost: false },
    },
    undefined,
  ],
  ["lost", { ...paid, shipments: ship("MANUAL", true) }, "ADD_SHIPMENT"],
])("the next step of an order that is %s", (_name, order, step) => {
  // The cast is needed because the orders have few of the fields of an AdminOrder.
  expect(getNextStep(order as unknown as AdminOrder)).toBe(step);
});
