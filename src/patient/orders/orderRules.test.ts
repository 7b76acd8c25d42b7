/*
 * Pins down the rules by which orders are grouped and given a state, with the clock held at one
 * moment so that the dates in the tables keep their meaning. The first tests cover the sections
 * and their order. The later ones lay small changes over a plain order and compare the state that
 * comes out, first without saved cards, then for an order on automatic payments with different
 * cards.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { getPatientOrderState } from "./getPatientOrderState";
import { groupOrdersByTimeframe } from "./groupOrdersByTimeframe";

beforeAll(() => {
  // Months count from 0, so this is 1 March 2025, a Saturday, at ten in the morning. Only `Date`
  // is faked; timers run as usual.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2025, 2, 1, 10) });
});
afterAll(() => {
  vi.useRealTimers();
});

// The pairs sit on the borders: a parcel delivered yesterday is past and one delivered today still
// ongoing, while 15 March is the last day within two weeks and 16 March the first beyond.
test.each([
  ["2025-02-28", "DELIVERED", "past"],
  ["2025-03-01", "DELIVERED", "ongoing"],
  ["2025-02-01", null, "ongoing"],
  ["2025-03-15", null, "ongoing"],
  ["2025-03-16", null, "planned"],
  ["2025-12-31", null, "planned"],
  [null, null, undefined],
] as const)("an order planned for %s with shipment %s is %s", (planned_arrival_date, shipment_status, timeframe) => {
  const groups = groupOrdersByTimeframe([{ status: "CONFIRMED", planned_arrival_date, shipment_status }]);
  // Gives the name of the first section that holds the order, or undefined where all are empty, as
  // for the order without a date.
  expect(Object.entries(groups).find(([, orders]) => orders.length > 0)?.[0]).toBe(timeframe);
});

test("a cancelled order is cancelled whatever its date", () => {
  // By its date alone, this order would be planned.
  const order = { status: "CLIENT_CANCELLED", planned_arrival_date: "2025-09-01" } as const;
  expect(groupOrdersByTimeframe([order]).cancelled).toEqual([order]);
});

test("what arrives next comes first", () => {
  // All three days fall within two weeks, so they share a section and only their order is tested.
  const orders = ["2025-03-09", "2025-03-02", "2025-03-05"].map((day) => ({
    status: "PENDING" as const,
    planned_arrival_date: day,
  }));
  expect(groupOrdersByTimeframe(orders).ongoing).toEqual([orders[1], orders[2], orders[0]]);
});

type StatedOrder = Parameters<typeof getPatientOrderState>[0];

const canadaPost = { carrier: "CANADA_POST", delay: 2, delay_type: "BUSINESS_DAYS" } as const;
const courier = { carrier: "INTELCOM", delay: 1, delay_type: "BUSINESS_DAYS" } as const;
const shipment = { id: 1, lost: false, shipping_date: null, shipment_rate_v3: null };
/**
 * Has no balance of its own: each case adds one, as that decides whether the invoice is settled.
 */
const invoice = { id: 1, status: "PENDING" } as const;
/**
 * Both are needed for an invoice to be paid by itself: the consent and the profile id.
 */
const automaticPayments = { has_consented_to_automatic_payments: true, paysafe_profile_id: "1" };

test.each<[string, object, ReturnType<typeof getPatientOrderState>]>([
  ["a new order", {}, { status: "confirmation", blockingErrors: {} }],
  [
    "only a lost parcel",
    { shipments: [{ ...shipment, status: "SHIPPED", lost: true }] },
    { status: "confirmation", blockingErrors: {} },
  ],
  [
    "a parcel given up",
    { shipments: [{ ...shipment, status: "LOST" }] },
    { status: "confirmation", blockingErrors: {} },
  ],
  ["a parcel on its way", { shipments: [{ ...shipment, status: "SHIPPED" }] }, { status: "delivery" }],
  [
    "a delivered parcel and money owed",
    { shipments: [{ ...shipment, status: "DELIVERED" }], invoices: [{ ...invoice, balance: 500 }] },
    { status: "completed" },
  ],
  [
    "settled invoices",
    {
      invoices: [
        { ...invoice, balance: 0 },
        { ...invoice, balance: null },
      ],
    },
    { status: "production" },
  ],
  ["an invoice of which too much was paid", { invoices: [{ ...invoice, balance: -500 }] }, { status: "production" }],
  ["an invoice to pay", { invoices: [{ ...invoice, balance: 500 }] }, { status: "payment" }],
  [
    "an invoice paid by itself",
    { invoices: [{ ...invoice, balance: 500 }], patient: automaticPayments },
    { status: "validation", automaticPaymentsActive: true },
  ],
  ["a confirmed order", { status: "CONFIRMED" }, { status: "validation", automaticPaymentsActive: false }],
  [
    "a Saturday by mail",
    { planned_arrival_date: "2025-03-15", shipment_rate_v3: canadaPost },
    { status: "confirmation", blockingErrors: { deliveryNotPossible: true } },
  ],
  [
    "a Saturday by courier",
    { planned_arrival_date: "2025-03-15", shipment_rate_v3: courier },
    { status: "confirmation", blockingErrors: {} },
  ],
  [
    "a Monday by courier",
    { planned_arrival_date: "2025-03-17", shipment_rate_v3: courier },
    { status: "confirmation", blockingErrors: { deliveryNotPossible: true } },
  ],
  [
    "a Saturday at a locker that gets its parcels by mail, though a courier serves the home",
    {
      planned_arrival_date: "2025-03-15",
      delivery_type: "PICK_UP",
      locker: { default_shipment_rate: canadaPost },
      address: { default_shipment_rate: courier },
    },
    { status: "confirmation", blockingErrors: { deliveryNotPossible: true } },
  ],
  [
    "a day too near",
    { planned_arrival_date: "2025-03-04", shipment_rate_v3: canadaPost },
    { status: "confirmation", blockingErrors: { deliveryNotPossible: true } },
  ],
])("%s", (_, changes, state) => {
  // The plain order has no rate, so its delivery counts as possible until a case adds one. It has
  // no patient either, which reads as no consent, and the profile id is then not looked at.
  const order = { status: "PENDING", planned_arrival_date: "2025-03-20", invoices: [], shipments: [], ...changes };
  expect(getPatientOrderState(order as unknown as StatedOrder)).toEqual(state);
});

/**
 * Expires in the very month of the faked clock and still counts as valid; the case with month 2 is
 * the one that has expired.
 */
const visa = { id: "1", paymentToken: "visa", defaultCardIndicator: true, cardExpiry: { month: 3, year: 2025 } };

// An order with a card of its own doesn't fall back to the default one: with the token "gone", the
// patient has to pay although the visa is there.
test.each<[string, object, (typeof visa)[] | undefined, string]>([
  ["the default card", {}, [visa], "validation"],
  ["cards that are not known yet", {}, undefined, "validation"],
  ["no card left", {}, [], "payment"],
  ["no card ever", { patient: { ...automaticPayments, paysafe_profile_id: null } }, undefined, "payment"],
  ["a card that has expired", {}, [{ ...visa, cardExpiry: { month: 2, year: 2025 } }], "payment"],
  ["a card of its own that is gone", { paysafe_card_payment_token: "gone" }, [visa], "payment"],
  ["a declined card", { invoices: [{ ...invoice, status: "PAYMENT_ERROR", balance: 500 }] }, [visa], "payment"],
])("an order that is paid by itself, with %s", (_, changes, cards, status) => {
  const order = { invoices: [{ ...invoice, balance: 500 }], shipments: [], patient: automaticPayments, ...changes };
  // Compares the status alone, so `automaticPaymentsActive` may be in the answer without being
  // listed.
  expect(getPatientOrderState(order as unknown as StatedOrder, cards)).toMatchObject({ status });
});
