/*
 * Checks the order machine against rows of an order: which stage a row leads to, which events that
 * stage allows, that only staff may change a flag, and that a failed save leads back to where it
 * began. The rows build on one another from `pending` to `shipped`. Every machine comes from
 * `start`, which replaces both actors with ones that reject, so nothing is saved anywhere.
 */
import { describe, expect, test } from "vitest";
import { createActor, fromPromise, waitFor } from "xstate";
import type { admin_order_detailsFragment } from "./AdminOrderDetails.generated";
import { type OrderLifecycleEvent, orderMachine } from "./orderMachine";

type Details = admin_order_detailsFragment;
/**
 * Any column may be left out or null here, whatever the generated type says; `contextOf` casts the
 * row back to the full type.
 */
type Row = { [Column in keyof Details]?: Details[Column] | null };

const time = "2030-01-10T15:00:00+00:00";
const nobody = { uid: "somebody", admin: null, patient: null };
/**
 * Spread over `nobody`, so that just one of `admin` and `patient` is filled. As `cancelled_by`,
 * this tells the two cancelled stages apart.
 */
const staff = { ...nobody, admin: { uid: "somebody", first_name: "Sophie", last_name: "Roy" } };
const patient = { ...nobody, patient: { uid: "somebody", id: 1, first_name: "Camille", last_name: "Roy" } };

const pending: Row = {
  status: "PENDING",
  deleted_at: null,
  cancelled_by: null,
  confirmed_at: null,
  renewed_at: null,
  verified_at: null,
  invoice_status: null,
  invoice_paid_amount: null,
  invoice_outdated: null,
  shipment_id: null,
  shipment_status: null,
  shipment_is_lost: null,
  is_profile_complete: true,
};
/**
 * Each row adds a step to the one before, so `shipped` is also paid, verified, renewed and
 * confirmed. A case then overrides the columns it is about.
 */
const confirmed: Row = { ...pending, status: "CONFIRMED", confirmed_at: time };
const renewed: Row = { ...confirmed, renewed_at: time };
const verified: Row = { ...renewed, verified_at: time };
const paid: Row = { ...verified, invoice_status: "PAID", invoice_paid_amount: 500, invoice_outdated: false };
const shipped: Row = { ...paid, shipment_id: 7, shipment_status: "SHIPPED", shipment_is_lost: false };

/**
 * The order counts: `allowed` names the types in this order, and the test of failed saves takes
 * the first two, which are the ones that start an actor.
 */
const events: OrderLifecycleEvent[] = [
  { type: "CONFIRM_ORDER", method: "PHONE" },
  { type: "UPDATE_FLAG", flag: null, seen: pending as Details },
  { type: "CANCEL_ORDER" },
  { type: "RESTORE_ORDER" },
  { type: "DELETE_ORDER" },
  { type: "MARK_AS_DELIVERED" },
  { type: "MARK_AS_LOST" },
  { type: "PRINT_SHIPMENT_LABEL" },
];

/** In which stage an order is, and what can be done with it. */
const cases: [string, Row, stage: string, allowed: string][] = [
  ["new", pending, "CONFIRMATION PENDING_CONFIRMATION", "CONFIRM_ORDER UPDATE_FLAG CANCEL_ORDER DELETE_ORDER"],
  [
    "new, profile unknown",
    { ...pending, is_profile_complete: null },
    "CONFIRMATION PENDING_CONFIRMATION",
    "UPDATE_FLAG CANCEL_ORDER DELETE_ORDER",
  ],
  [
    "new, profile incomplete",
    { ...pending, is_profile_complete: false },
    "CONFIRMATION INCOMPLETE_PROFILE",
    "CANCEL_ORDER DELETE_ORDER",
  ],
  [
    "confirmed",
    confirmed,
    "PRODUCTION RENEWAL RENEWAL_IN_PROGRESS, BILLING NOT_INVOICED",
    "UPDATE_FLAG CANCEL_ORDER DELETE_ORDER",
  ],
  [
    "verified before it was renewed",
    { ...confirmed, verified_at: time },
    "PRODUCTION RENEWAL RENEWAL_IN_PROGRESS, BILLING NOT_INVOICED",
    "UPDATE_FLAG CANCEL_ORDER DELETE_ORDER",
  ],
  [
    "renewed",
    renewed,
    "PRODUCTION PREPARATION PREPARATION_IN_PROGRESS, BILLING INVOICED",
    "UPDATE_FLAG CANCEL_ORDER DELETE_ORDER",
  ],
  [
    "renewed and paid early",
    { ...renewed, invoice_status: "PAID", invoice_paid_amount: 500 },
    "PRODUCTION PREPARATION PREPARATION_IN_PROGRESS, BILLING PAID",
    "UPDATE_FLAG CANCEL_ORDER",
  ],
  [
    "verified, invoice to pay",
    { ...verified, invoice_status: "PENDING", invoice_paid_amount: 0 },
    "PRODUCTION READY_FOR_DELIVERY, BILLING INVOICED",
    "CANCEL_ORDER DELETE_ORDER",
  ],
  [
    "shipped before it was paid",
    { ...shipped, invoice_status: "PENDING", invoice_paid_amount: 0 },
    "PRODUCTION READY_FOR_DELIVERY, BILLING INVOICED",
    "CANCEL_ORDER",
  ],
  ["paid", paid, "DELIVERY PENDING_DELIVERY", "CANCEL_ORDER"],
  ["overpaid", { ...paid, invoice_status: "OVERPAID" }, "DELIVERY PENDING_DELIVERY", "CANCEL_ORDER"],
  ["shipped", shipped, "DELIVERY ONGOING", "CANCEL_ORDER MARK_AS_DELIVERED PRINT_SHIPMENT_LABEL"],
  [
    "shipped, invoice outdated",
    { ...shipped, invoice_outdated: true },
    "DELIVERY ONGOING",
    "CANCEL_ORDER MARK_AS_DELIVERED",
  ],
  ["delivered", { ...shipped, shipment_status: "DELIVERED" }, "DELIVERY DELIVERED", "CANCEL_ORDER MARK_AS_LOST"],
  [
    "lost after it was delivered",
    { ...shipped, shipment_status: "DELIVERED", shipment_is_lost: true },
    "DELIVERY LOST",
    "CANCEL_ORDER MARK_AS_DELIVERED",
  ],
  [
    "cancelled by staff and by the patient",
    { ...confirmed, status: "CLIENT_CANCELLED", cancelled_by: staff },
    "ADMIN_CANCELLED",
    "RESTORE_ORDER DELETE_ORDER",
  ],
  [
    "cancelled by the patient",
    { ...pending, cancelled_by: patient },
    "PATIENT_CANCELLED",
    "RESTORE_ORDER DELETE_ORDER",
  ],
  ["deleted", { ...pending, deleted_at: time }, "DELETED", "CANCEL_ORDER DELETE_ORDER"],
  ["deleted after it was cancelled", { ...pending, deleted_at: time, cancelled_by: staff }, "DELETED", "DELETE_ORDER"],
];

describe("an order's stage and the actions it allows", () => {
  test.each(cases)("%s", (_, row, stage, allowed) => {
    // Begins with another row, so that the stage is reached through RESET_CONTEXT, as on a page
    // whose order changes, and not through the input.
    const order = start(pending);
    order.send({ type: "RESET_CONTEXT", context: contextOf(row) });
    const snapshot = order.getSnapshot();
    expect(describeStage(snapshot.value)).toBe(stage);
    // `can` only asks and moves nothing, so one snapshot answers for all events.
    expect(events.filter((event) => snapshot.can(event)).map(({ type }) => type)).toEqual(allowed.split(" "));
  });
});

test("whoever isn't staff raises no flag", () => {
  // These rows rest in the three stages that take UPDATE_FLAG. The cases above list the event for
  // each of them when staff ask, so a refusal here comes from `isAdmin` alone.
  for (const row of [pending, confirmed, renewed]) {
    expect(
      start(row, { isAdmin: false })
        .getSnapshot()
        .can({ type: "UPDATE_FLAG", flag: null, seen: pending as Details }),
    ).toBe(false);
  }
});

test("a confirmation or flag that couldn't be saved can be tried again", async () => {
  for (const row of [pending, confirmed, renewed]) {
    const order = start(row);
    const before = order.getSnapshot().value;
    // The filter is done before the first event is sent. `pending` allows both events, `confirmed`
    // and `renewed` only UPDATE_FLAG, which makes four failed saves in all.
    for (const event of events.slice(0, 2).filter((event) => order.getSnapshot().can(event))) {
      order.send(event);
      // The machine enters the saving state while `send` runs, and the rejection can only arrive
      // later, so the tag is certain to be seen here.
      expect(order.getSnapshot().hasTag("processing")).toBe(true);
      await waitFor(order, (snapshot) => !snapshot.hasTag("processing"));
      expect(order.getSnapshot().value).toEqual(before);
    }
  }
});

function start(row: Row, { isAdmin = true } = {}) {
  const machine = orderMachine.provide({ actors: { confirmOrder: failing(), updateFlag: failing() } });
  // `isAdmin` has to come after the spread, or the true from `contextOf` would win.
  return createActor(machine, { input: { ...contextOf(row), isAdmin } }).start();
}

/**
 * Generic because the two actors take different inputs.
 */
function failing<Input>() {
  return fromPromise<void, Input>(() => Promise.reject(new Error("No network")));
}

function contextOf(row: Row) {
  return { isAdmin: true, orderDetails: row as Details };
}

/** "DELIVERY ONGOING"; what goes on side by side is separated by a comma. */
function describeStage(value: unknown): string {
  if (typeof value === "string") return value;
  const [[name, within] = [], ...others] = Object.entries(value as object);
  // Leaves out the name of the wrapper, so `{ PRODUCTION_AND_BILLING: { PRODUCTION: { RENEWAL:
  // "RENEWAL_IN_PROGRESS" }, BILLING: "NOT_INVOICED" } }` becomes "PRODUCTION RENEWAL
  // RENEWAL_IN_PROGRESS, BILLING NOT_INVOICED".
  if (name === "PRODUCTION_AND_BILLING") return describeStage(within);
  return [
    [name, describeStage(within)].join(" "),
    ...others.map(([key, state]) => `${key} ${describeStage(state)}`),
  ].join(", ");
}
