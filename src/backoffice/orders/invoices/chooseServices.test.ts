/*
 * Checks with which fills an order's next invoice begins, by playing pharmacy histories against a
 * test database. Each case is a list of steps that write rows, run in order, followed by the
 * expected outcome per order. `preview` sends the app's own queries as staff and runs their
 * answers through the same functions that select services and build the invoice; `bill` publishes
 * that result, so a later step or preview meets a real earlier invoice. Fills are named by one
 * digit, which ends their key and is read back from it.
 */
import { print } from "graphql";
import { afterAll, beforeAll, expect, test } from "vitest";
import { openFamilies } from "~/local/graphql/openFamilies";
import type { TestEngine } from "~/local/graphql/TestEngine";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { SingleOrderDocument, type SingleOrderQuery } from "../SingleOrder.generated";
import { buildServicesInvoiceDetails } from "./buildServicesInvoiceDetails";
import { findBillable, isPrivate, preselectServices } from "./chooseServices";
import { createServicesInvoice } from "./createServicesInvoice";
import { GetServicesDocument, type GetServicesQuery } from "./ServicesInvoicePreview.generated";

/**
 * Opened once and shared by all cases, with the medications and prescriptions from `beforeAll` as
 * their common ground.
 */
let families: TestEngine;

beforeAll(async () => {
  families = await openFamilies();
  // Two of Mia's, one of her child Zoe, and one of Max, who depends on her and keeps his file closed.
  await families.database.query(`
    insert into medication (id, patient_uid, drug_id) values (11, 'mia', 1), (12, 'mia', 2), (13, 'zoe', 1), (14, 'max', 3)`);
  // Each prescription gets the id of its medication. That is why `fill` can take a medication
  // number and write it as `prescription_id`.
  await families.database.query(`
    insert into prescription (id, external_id, medication_id, patient_uid, prescribed_date)
    select id, 'a#' || id, id, patient_uid, '2026-01-01' from medication where id > 10`);
});
afterAll(() => families.database.close());

/** What happens in the pharmacy. Times are hours ago. */
type Step = (engine: TestEngine) => Promise<unknown>;
/**
 * Wraps a statement as a step without running it, so that the table of cases can be built before
 * the database is open.
 */
const change =
  (sql: string): Step =>
  ({ database }) =>
    database.query(sql);
/**
 * An SQL expression rather than a value: the database works it out when the step runs. A larger
 * number lies further back.
 */
const time = (hours: number) => `now() - interval '${hours} hours'`;
/**
 * Puts the fill's name at the end of a fixed UUID, so the name must be a single digit for the key
 * to be valid and for `at(-1)` to recover it.
 */
const keyOf = (fill: string) => `10000000-0000-0000-0000-00000000000${fill}`;

/**
 * Places a confirmed order for Mia, whoever the medications are for. Confirmation and lines get
 * the same age, so a fill with fewer hours came after the order.
 */
const order =
  (id: number, hours: number, ...medications: number[]): Step =>
  async (engine) => {
    await change(`insert into "order" (id, patient_uid, status) values (${id}, 'mia', 'CONFIRMED')`)(engine);
    await change(
      `insert into order_confirmation (order_id, confirmed_via, confirmed_at) values (${id}, 'PHONE', ${time(hours)})`,
    )(engine);
    // One after the other, and after the order itself, which the lines refer to.
    for (const medication of medications) await add(id, medication, hours)(engine);
  };
/**
 * Also used alone as a step, to put a line on an order that exists already. Its own age then tells
 * whether it came before or after an invoice.
 */
const add = (id: number, medication: number, hours: number) =>
  change(
    `insert into order_line_item (order_id, medication_id, created_at) values (${id}, ${medication}, ${time(hours)})`,
  );
/**
 * Marks the line as deleted and keeps the row, so a case can bring it back by clearing
 * `deleted_at`.
 */
const remove = (id: number, medication: number) =>
  change(`update order_line_item set deleted_at = now() where order_id = ${id} and medication_id = ${medication}`);
/**
 * Without hours the order is cancelled now, after everything else that happened in the case.
 */
const cancel = (id: number, hours = 0) =>
  change(`update "order" set status = 'ADMIN_CANCELLED', cancelled_at = ${time(hours)} where id = ${id}`);
const restore = (id: number) => change(`update "order" set status = 'CONFIRMED', cancelled_at = null where id = ${id}`);
const deliver = (id: number) =>
  change(`insert into shipment (order_id, provider, status) values (${id}, 'FEDEX', 'DELIVERED')`);
/**
 * Price and charge are equal, so insurance covers nothing and the expected cents are plain sums of
 * the fills. The inner select works out the time once for all three date columns.
 */
const fill = (name: string, medication: number, hours: number, cents = 1000) =>
  change(`insert into service (id, prescription_id, quantity, price, charged, created_at, updated_at, service_date)
    select '${keyOf(name)}', ${medication}, 30, ${cents}, ${cents}, made, made, made from (select ${time(hours)} as made) at`);
/**
 * The service row stays, marked as deleted, as when a fill is taken back after it was billed.
 */
const reverse = (name: string) => change(`update service set deleted_at = now() where id = '${keyOf(name)}'`);

/** Publishes what the preview begins with, but for what staff leave off. */
const bill =
  (id: number, hours: number, ...leftOff: string[]): Step =>
  async (engine) => {
    // Bills what the database holds when this step runs. The position in the list decides what
    // gets onto the invoice; `hours` merely dates it.
    const { content } = await preview(engine, id, leftOff);
    // The age is turned into milliseconds: 7 hours are 25,200,000 ms before now. Without the
    // earlier date the invoice would be newer than every fill, and no case could have one come
    // after it.
    const object = { ...content, order_id: id, created_at: new Date(Date.now() - hours * 3_600_000).toISOString() };
    // Takes the order's earlier invoices away and inserts the new one in a single mutation, in
    // this order, so that the new one isn't marked as deleted too.
    const replace = `mutation ($object: invoice_insert_input!) {
      update_invoice(where: { order_id: { _eq: ${id} } }, _set: { deleted_at: "now()" }) { affected_rows }
      insert_invoice_one(object: $object) { id }
    }`;
    expect(await engine.ask("admin staff", replace, { object })).toBeTypeOf("object");
  };

/**
 * Reads the order and its services as staff would and returns the invoice content, the short form
 * of its fills, and whether the present invoice is outdated. Nothing is written here, so it serves
 * both `bill` and the final check.
 */
async function preview(engine: TestEngine, id: number, leftOff: string[] = []) {
  const ask = (document: Parameters<typeof print>[0], variables: object) =>
    engine.ask("admin staff", print(document), { ...variables });
  const { order_by_pk } = (await ask(SingleOrderDocument, { id })) as SingleOrderQuery;
  const order = order_by_pk as AdminOrder;
  const invoice = getOrderInvoice(order);
  // `updated_since` lies 864,000,000 ms, or ten days, back. The first case has a fill that is 390
  // hours old, beyond those 240 hours, and so shows that what was ordered is found regardless of
  // its age.
  const { service } = (await ask(GetServicesDocument, {
    uid: "mia",
    order_id: id,
    confirmed_at: order.confirmation!.confirmed_at,
    updated_since: new Date(Date.now() - 864_000_000).toISOString(),
  })) as GetServicesQuery;

  const billable = findBillable(service, order);
  const begun = [...preselectServices(billable, order, invoice).selectedServices];
  // Staff start from the preselection and can untick. `leftOff` holds the short names, which are
  // expanded to full keys for the comparison.
  const selectedServices = new Set(begun.filter((key) => !leftOff.some((name) => key === keyOf(name))));
  const ids = new Set(billable.filter((each) => isPrivate(each, order)).map((each) => each.id));
  // Shortens each key to its last digit and adds "*" for a private one: fills 1 and 2 with the
  // second private become "12*". The digits keep the order of the selection, so an expected text
  // has to list them in that order too.
  const fills = [...selectedServices].map((key) => `${key.at(-1)}${ids.has(key) ? "*" : ""}`).join("");
  const details = buildServicesInvoiceDetails(billable, order, { selectedServices });
  const content = createServicesInvoice(details, { selectedServices }, { ids, name: "Private" });
  // `outdated` stays undefined when the order has no invoice, which is how an outcome without a
  // third entry is matched.
  return { content, fills, outdated: invoice?.outdated };
}

/**
 * The fills with which an order's next invoice begins, with a "*" where it doesn't say what they are, what they cost together,
 * and how the invoice before it stands.
 */
type Outcome = [fills: string, cents: number, invoice?: "right" | "outdated"];

/**
 * Medication ids from `beforeAll`, and prescription ids as well. The first two are Mia's, the
 * others are Zoe's and Max's.
 */
const lipid = 11;
const sleep = 12;
const child = 13;
const closed = 14;

// The key of an outcome is the order's id. In "its own fill of what two orders hold", order 21 is
// 9 hours old with a fill at 8, and order 22 is 7 hours old with a fill at 6; each begins with its
// own fill at 3124 cents, not with both.
test.each<[what: string, steps: Step[], outcomes: Record<number, Outcome>]>([
  [
    "all that was ordered, however old",
    [order(21, 400, lipid, child), fill("1", lipid, 390), fill("2", child, 1, 250)],
    { 21: ["12", 1250] },
  ],
  ["every fill of a line", [order(21, 9, lipid), fill("1", lipid, 8), fill("2", lipid, 7)], { 21: ["12", 2000] }],
  [
    "what the family got since yesterday without ordering it",
    [order(21, 9, lipid), fill("1", lipid, 8), fill("2", child, 20), fill("3", sleep, 60)],
    { 21: ["12", 2000] },
  ],
  ["nothing of a closed file", [order(21, 9, lipid), fill("1", lipid, 8), fill("2", closed, 8)], { 21: ["1", 1000] }],
  [
    "what was ordered before the file was closed",
    [order(21, 9, lipid, closed), fill("1", lipid, 8), fill("2", closed, 8)],
    { 21: ["12*", 2000] },
  ],
  [
    "what was ordered before the family was dissolved",
    [
      ...[order(21, 9, lipid, child), fill("1", lipid, 8), fill("2", child, 8)],
      change("update patient_group set deleted_at = now()"),
    ],
    { 21: ["12*", 2000] },
  ],
  [
    "nothing that was taken out",
    [order(21, 9, lipid, sleep), fill("1", lipid, 8), fill("2", sleep, 8), remove(21, sleep)],
    { 21: ["1", 1000] },
  ],
  [
    "its own fill of what two orders hold",
    [order(21, 9, lipid), fill("1", lipid, 8, 3124), order(22, 7, lipid), fill("2", lipid, 6, 3124)],
    { 21: ["1", 3124], 22: ["2", 3124] },
  ],
  [
    "the same after the other order was billed, and let go of it",
    [
      ...[order(21, 9, lipid), fill("1", lipid, 8), bill(21, 7)],
      ...[order(22, 6, lipid), fill("2", lipid, 5), bill(22, 4), remove(22, lipid), bill(22, 1)],
    ],
    { 21: ["1", 1000, "right"], 22: ["", 0, "right"] },
  ],
  [
    "nothing that another order waits for",
    [order(21, 9, lipid), order(22, 8, sleep), fill("1", lipid, 7), fill("2", sleep, 7)],
    { 21: ["1", 1000], 22: ["2", 1000] },
  ],
  [
    "what a cancelled order was billed for only where it was ordered, and lacks",
    [
      ...[
        order(21, 9, lipid),
        fill("1", lipid, 8),
        bill(21, 7),
        order(22, 6, lipid),
        order(23, 6, sleep),
        cancel(21, 5),
      ],
      ...[order(24, 4, lipid), fill("2", lipid, 3)],
    ],
    { 22: ["1", 1000], 23: ["", 0], 24: ["2", 1000] },
  ],
  [
    "nothing that was made for an order before it was cancelled",
    [order(21, 9, sleep), fill("1", sleep, 8), order(22, 7, lipid), fill("2", lipid, 6), cancel(21)],
    { 22: ["2", 1000] },
  ],
  [
    "what came after the invoice",
    [order(21, 90, lipid, sleep), fill("1", lipid, 80), bill(21, 70), fill("2", sleep, 60)],
    { 21: ["12", 2000, "outdated"] },
  ],
  [
    "what came after a newer order for it was cancelled",
    [
      ...[order(21, 9, lipid, sleep), fill("1", sleep, 8), bill(21, 7), order(22, 6, lipid), cancel(22, 5)],
      fill("2", lipid, 4),
    ],
    { 21: ["12", 2000, "outdated"] },
  ],
  [
    "nothing that was left off",
    [order(21, 9, lipid, sleep), fill("1", lipid, 8), fill("2", sleep, 8), bill(21, 7, "2")],
    { 21: ["1", 1000, "right"] },
  ],
  [
    "what was added to the order after the invoice",
    [order(21, 9, lipid), fill("1", lipid, 8), fill("2", sleep, 8), bill(21, 7, "2"), add(21, sleep, 6)],
    { 21: ["12", 2000, "outdated"] },
  ],
  [
    "what came back",
    [
      ...[order(21, 9, lipid, sleep), fill("1", lipid, 8), fill("2", sleep, 8), remove(21, sleep), bill(21, 7)],
      change("update order_line_item set deleted_at = null where order_id = 21"),
    ],
    { 21: ["12", 2000, "outdated"] },
  ],
  [
    "nothing that was taken out after the invoice",
    [order(21, 9, lipid, sleep), fill("1", lipid, 8), fill("2", sleep, 8), bill(21, 7), remove(21, sleep)],
    { 21: ["1", 1000, "outdated"] },
  ],
  [
    "nothing that was reversed",
    [order(21, 9, lipid), fill("1", lipid, 8), bill(21, 7), reverse("1")],
    { 21: ["", 0, "outdated"] },
  ],
  [
    "what came after it had arrived, though nobody asks for it",
    [order(21, 9, lipid, sleep), fill("1", lipid, 8), bill(21, 7), deliver(21), fill("2", sleep, 6)],
    { 21: ["12", 2000, "right"] },
  ],
  [
    "nothing that was billed elsewhere while the order was cancelled",
    [
      ...[order(21, 9, lipid, sleep), fill("1", lipid, 8), fill("2", sleep, 8), bill(21, 7), order(22, 6, lipid)],
      ...[cancel(21, 5), bill(22, 4), restore(21)],
    ],
    { 21: ["2", 1000, "outdated"], 22: ["1", 1000, "right"] },
  ],
])("an invoice begins with %s", async (_what, steps, outcomes) => {
  await families.try(async (engine) => {
    // Awaited one at a time, because a step builds on the rows of those before it: `bill` needs
    // the fills to be there.
    for (const step of steps) await step(engine);
    for (const [id, [fills, amount, invoice]] of Object.entries(outcomes)) {
      const { content, ...found } = await preview(engine, Number(id));
      // Gives undefined for no expected invoice, false for "right" and true for "outdated", just
      // as `preview` reports it.
      const outdated = invoice && invoice === "outdated";
      expect({ ...found, amount: content.amount }).toEqual({ fills, amount, outdated });
      // By the same fills the back end knows that the order is filled.
      const filled = await engine.database.query<{ key: string }>(
        "select service_id::text as key from order_fill where order_id = $1 and not is_billed",
        [id],
      );
      // Checked only for orders not billed yet, and in one direction: each unbilled fill that the
      // back end counts must be among the found ones, while the preview may hold more, such as
      // something nobody ordered.
      if (!invoice) for (const { key } of filled) expect(found.fills).toContain(key.at(-1));
    }
  });
});
