/*
 * Holds the dashboard's conditions against what the list shows. The queries run on a seeded test
 * engine, and their results are compared with all orders sifted in plain code, for the progression
 * by the last step that getProgressionSteps gives. The engine and the full list are set up once
 * and shared, so no test may change them.
 */
import { print } from "graphql";
import { afterAll, beforeAll, expect, test } from "vitest";
import { TestEngine } from "~/local/graphql/TestEngine";
import { seedDatabase } from "~/local/seed/seedDatabase";
import { getProgressionSteps } from "../getProgressionSteps";
import {
  type admin_order_detailsFragment,
  admin_order_detailsFragmentDoc,
} from "../lifecycle/AdminOrderDetails.generated";
import { buildOrdersDashboardVariables } from "./ordersDashboardFilters";

type Order = admin_order_detailsFragment;

let engine: TestEngine;
/**
 * What the query finds without filters, in the order received. The expected results are taken from
 * it.
 */
let all: Order[];

// The order matters: the seed needs the open engine, and find needs both.
beforeAll(async () => {
  engine = await TestEngine.open();
  await seedDatabase(engine.database);
  // Goes through the same builder, so the limits that apply without any filter hold for both sides
  // of a comparison.
  all = await find({});
}, 60_000);
afterAll(() => engine.database.close());

/** What the list shows last in an order's progression. */
const shows =
  (...texts: string[]) =>
  (order: Order) =>
    texts.includes(getProgressionSteps(order).at(-1)!.text);

// Pairs filters with a test in plain code for the orders they should find. Several values of one
// filter are alternatives: "NOT_INVOICED" with "PAID" finds orders that have either.
test.each<[Record<string, string[]>, (order: Order) => boolean]>([
  [{ progression: ["INCOMPLETE_PROFILE"] }, shows("INCOMPLETE_PROFILE")],
  [{ progression: ["PENDING_CONFIRMATION"] }, shows("PENDING_CONFIRMATION")],
  [{ progression: ["flag:CONTACTED_FOR_CONFIRMATION"] }, shows("CONTACTED_FOR_CONFIRMATION")],
  // An error of the insurance has no filter of its own.
  [{ progression: ["RENEWAL_IN_PROGRESS"] }, shows("RENEWAL_IN_PROGRESS", "INSURANCE_ERROR")],
  [{ progression: ["flag:WAITING_ON_CLIENT", "PACKAGE_LOST"] }, shows("WAITING_ON_CLIENT", "PACKAGE_LOST")],
  [{ progression: ["PREPARATION_IN_PROGRESS"] }, shows("PREPARATION_IN_PROGRESS")],
  [{ progression: ["flag:MISSING_PRODUCT"] }, shows("MISSING_PRODUCT")],
  [{ progression: ["DELIVERY_IN_PROGRESS"] }, shows("DELIVERY")],
  [{ progression: ["SHIPPING_LABEL_PRINTED"] }, shows("SHIPPING_LABEL_PRINTED")],
  [{ progression: ["milestone:DELIVERED"] }, shows("DELIVERED")],
  [{ progression: ["cancelled:admin"] }, shows("ADMIN_CANCELLED")],
  [{ progression: ["cancelled:patient", "PACKAGE_LOST"] }, shows("PATIENT_CANCELLED", "PACKAGE_LOST")],
  [{ payment: ["NOT_INVOICED"] }, ({ invoice_status }) => !invoice_status],
  [{ payment: ["NOT_INVOICED", "PAID"] }, ({ invoice_status }) => !invoice_status || invoice_status === "PAID"],
  [{ payment: ["PENDING"] }, ({ invoice_status }) => invoice_status === "PENDING"],
  [{ carrier: ["PUROLATOR"] }, ({ carrier }) => carrier === "PUROLATOR"],
  [
    { carrier: ["OTHER"] },
    ({ carrier }) =>
      carrier !== null && !["PUROLATOR", "VAISTAT", "INTELCOM", "CANADA_POST", "XPEDIGO"].includes(carrier),
  ],
])("%j finds what the list shows as such", async (filters, isWanted) => {
  const found = await find(filters);
  // Two empty lists would be equal, and a filter that finds nothing would pass unnoticed.
  expect(found.length).toBeGreaterThan(0);
  // Compares the sequence as well as the ids. None of these filters asks for a sorting, so both
  // queries must return orders in the same sequence.
  expect(found.map(({ id }) => id)).toEqual(all.filter(isWanted).map(({ id }) => id));
});

test("orders come by the wanted date, the most pressing first", async () => {
  const found = await find({ sort: ["planned_arrival_date:DESC"] });
  // A sorted copy, as sorting in place would compare the list with itself. Later days come first,
  // and on the same day the higher score: scores of 2 and 5 give 3, which puts the 5 in front.
  const expected = found.toSorted(
    (one, other) => other.planned_arrival_date!.localeCompare(one.planned_arrival_date!) || other.score! - one.score!,
  );
  expect(found).toEqual(expected);
  // A property without a direction doesn't sort.
  expect(buildOrdersDashboardVariables([{ id: "sort", value: "created_at:" }]).orderBy).toBeUndefined();
});

/**
 * Turns { carrier: ["OTHER"] } into [{ id: "carrier", value: ["OTHER"] }], the shape in which the
 * page keeps its filters.
 */
async function find(filters: Record<string, string[]>) {
  const variables = buildOrdersDashboardVariables(Object.entries(filters).map(([id, value]) => ({ id, value })));
  // The list's own fragment is added to the query, so that getProgressionSteps gets the fields it
  // gets on the page.
  const query = `query ($where: orders_dashboard_bool_exp!, $orderBy: [orders_dashboard_order_by!]) {
    orders_dashboard(where: $where, order_by: $orderBy) { ...admin_order_details }
  } ${print(admin_order_detailsFragmentDoc)}`;
  const answer = (await engine.ask("admin demo-staff", query, variables)) as { orders_dashboard: Order[] };
  return answer.orders_dashboard;
}
