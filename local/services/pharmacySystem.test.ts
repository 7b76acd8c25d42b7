/*
 * Runs the pharmacy worker against one database engine that is opened once and shared by every
 * case. The steps are SQL statements, kept as strings or built by small helpers, and the worker
 * runs between them as if it had been woken. The first table reads back fills, renewal requests
 * and order notes. The tests after it look at whether an invoice counts as outdated. The cases all
 * write to order 1 and expect exact counts, so each relies on finding the data as `beforeAll` left
 * it.
 */
import { afterAll, beforeAll, describe, expect, test } from "vitest";
import type { BackEnd } from "../backEnd";
import { openFamilies } from "../graphql/openFamilies";
import type { TestEngine } from "../graphql/TestEngine";
import { pharmacySystem } from "./pharmacySystem";

let engine: TestEngine;

beforeAll(async () => {
  engine = await openFamilies();
  const { query } = engine.database;
  // Zoe's, whom Mia looks after: 45 tablets at a time, twice.
  await query(
    `insert into prescription (id, external_id, medication_id, patient_uid, prescribed_date, prescribed_quantity, renewals, dosage)
     values (2, 'a#2', 2, 'zoe', pharmacy_day() - 100, 45, 1, 'TWICE A DAY')`,
  );
  // The prescription above allows 45 × (1 + 1) = 90 tablets. Order 1 must point at that
  // medication, as the cases fill and count medication 2 only.
  await query("update order_line_item set medication_id = 2 where order_id = 1");
});
afterAll(() => engine.database.close());

const order = "insert into order_confirmation (order_id, confirmed_via) values (1, 'PHONE')";
/**
 * One statement, so that the new order's id reaches its line and its confirmation. The extra
 * minute puts it behind order 1 even where `now()` stands still, as it does within a PostgreSQL
 * transaction; the worker fills the earliest confirmation first.
 */
const orderAgain = `with made as (insert into "order" (patient_uid) values ('mia') returning id),
    line as (insert into order_line_item (order_id, medication_id) select id, 2 from made)
  insert into order_confirmation (order_id, confirmed_via, confirmed_at) select id, 'PHONE', now() + interval '1 minute' from made`;
/**
 * An earlier fill. Its fixed date keeps it out of the fills read back below, which must be later,
 * while its `cumulative` still uses up the prescription: 60 leaves 90 - 60 = 30, and 90 leaves
 * nothing.
 */
const serve = (quantity: number) =>
  `insert into service (prescription_id, quantity, cumulative, created_at) values (2, ${quantity}, ${quantity}, '2026-01-01')`;
const change = (set: string) => `update prescription set ${set} where id = 2`;
/**
 * The renewals go to 0 as well because a renewal copies the last prescription: the new one then
 * allows 45 × (0 + 1) = 45, enough for one order and not for two.
 */
const expire = change("expiration_date = pharmacy_day() - 1, renewals = 0");
const sellFreely = "update drug set legal_status_qc = 'OTC' where id = 1";
/**
 * The date decides whether a refusal still counts. The worker heeds only one made at or after the
 * order's confirmation, so a refusal of yesterday doesn't keep it from asking again.
 */
const ask = (status: string, at = "now()") =>
  `with made as (insert into prescription_renewal_request (patient_uid) values ('mia') returning id)
   insert into prescription_renewal_request_item (prescription_renewal_request_id, medication_id, status, updated_at)
   select id, 2, '${status}', ${at} from made`;
/**
 * Matching the target status too lets a second call write the same item again, which must not lead
 * to a second fill. An item that is `IN_PROGRESS` stays as it is.
 */
const decide = (status: string) =>
  `update prescription_renewal_request_item set status = '${status}' where status in ('NOT_SENT', '${status}')`;

describe("Zoe's medication in Mia's order", () => {
  // For "one order of two", both orders wait on the first request, which gives two notes. The
  // renewal covers 45 tablets, so order 1 is filled and order 2 finds 45 - 45 = 0 left. It is put
  // on a new request and gets the third note.
  test.each<[what: string, steps: string[], fills: string[], asked?: string[], notes?: number, ended?: string[]]>([
    ["is filled from its prescription", [order], ["45 TWICE A DAY"]],
    ["with what is left", [serve(60), order], ["30 TWICE A DAY"]],
    ["as often as it is ordered and allowed", [order, orderAgain], ["45 TWICE A DAY", "45 TWICE A DAY"]],
    ["waits for the doctor once it is used up", [serve(90), order], [], ["NOT_SENT"], 1],
    ["and once it has expired", [expire, order], [], ["NOT_SENT"], 1],
    ["who is asked once", [expire, order, orderAgain], [], ["NOT_SENT"], 2],
    ["who is being asked already", [expire, ask("IN_PROGRESS"), order], [], ["IN_PROGRESS"], 1],
    ["who refuses", [expire, order, decide("REFUSED")], [], ["REFUSED"], 1, ["Renewal refused"]],
    [
      "who refused last time",
      [expire, ask("REFUSED", "now() - interval '1 day'"), order],
      [],
      ["NOT_SENT", "REFUSED"],
      1,
    ],
    ["who renews it", [expire, order, decide("RENEWED"), decide("RENEWED")], ["45 TWICE A DAY"], ["RENEWED"], 1],
    [
      "who renews it for one order of two",
      [expire, order, orderAgain, decide("RENEWED")],
      ["45 TWICE A DAY"],
      ["NOT_SENT", "RENEWED"],
      3,
    ],
    ["isn't filled when the doctor has stopped it", [change("ceased_at = now()"), order], [], [], 0, ["Ceased"]],
    [
      "gets a prescription when it has none",
      [change("deleted_at = now()"), order],
      ["30 PRENDRE 1 COMPRIMÉ 1 FOIS PAR JOUR"],
    ],
    ["or when it has expired and is sold without", [sellFreely, expire, order], ["45 TWICE A DAY"]],
    ["and is never used up then", [sellFreely, serve(90), order], ["45 TWICE A DAY"]],
  ])("%s", async (_what, steps, fills, asked = [], notes = 0, ended = []) => {
    await engine.try(async ({ database: { query } }) => {
      for (const step of steps) {
        await query(step);
        // A run fills at most one line per medication, so a second order needs another run. The
        // runs beyond that must change nothing: a repeated note, request or fill would break the
        // counts below.
        for (let run = 0; run < 3; run += 1) await pharmacySystem.work(query, {} as BackEnd);
      }
      // Deferred constraints are checked here, so a violation fails the case rather than waiting
      // for a commit.
      await query("set constraints all immediate");
      const filled = await query<{ text: string }>(
        `select quantity || ' ' || dosage as text from service s join prescription p on p.id = prescription_id
         where medication_id = 2 and s.created_at > '2026-01-01'`,
      );
      expect(filled.map(({ text }) => text)).toEqual(fills);
      // Sorted by status, so the expected lists are alphabetical, whichever item was made first.
      const items = await query<{ status: string }>(
        `select status from prescription_renewal_request_item i
         join prescription_renewal_request r on r.id = prescription_renewal_request_id where r.patient_uid = 'mia' order by 1`,
      );
      expect(items.map(({ status }) => status)).toEqual(asked);
      const told = await query(
        `select count(*) as count from order_note join note on id = note_id
         where note ~ '^Prescription used up or expired, see renewal request R-\\d+: Atorvastatin \\(Zoe\\)\\.$'`,
      );
      expect(told).toEqual([{ count: notes }]);
      // `split_part` gives back the whole note when the separator isn't in it, so a wrong medicine
      // or person fails the comparison too.
      const ends = await query<{ how: string }>(
        "select split_part(note, ' by the doctor: Atorvastatin (Zoe).', 1) as how from note where note ~ 'by the doctor'",
      );
      expect(ends.map(({ how }) => how)).toEqual(ended);
    });
  });
});

// Order 1 ends up confirmed two hours ago and order 2 a minute after it. A fill for order 1 is
// dated one second before order 2's confirmation, thus earlier than the invoice of an hour ago.
// Only the `joined_at` that the worker renews shows that the invoice lacks it.
test("what the doctor has renewed is missing on the invoice that was made meanwhile, also with a newer order", async () => {
  await engine.try(async ({ database: { query } }) => {
    const letTimePass = "update order_confirmation set confirmed_at = confirmed_at - interval '2 hours'";
    const bill = "update invoice set type = 'SERVICES', created_at = now() - interval '1 hour' where order_id = 1";
    // A fixed date to start from, so that a `joined_at` later than the invoice can only come from
    // the worker.
    await query("update order_line_item set joined_at = '2026-01-01'");
    for (const step of [expire, order, orderAgain, letTimePass, bill, decide("RENEWED")]) {
      await query(step);
      await pharmacySystem.work(query, {} as BackEnd);
    }
    expect(await query("select outdated from invoice where order_id = 1")).toEqual([{ outdated: true }]);
  });
});

test.each<[what: string, steps: string[], outdated: boolean]>([
  ["what was in the order is filled", ["invoice", "time", "confirm", "fill"], false],
  ["a medicine joins", ["confirm", "fill", "invoice", "time", "join"], false],
  ["it is filled", ["confirm", "invoice", "time", "join", "fill"], true],
  ["and the patient has paid", ["confirm", "invoice", "time", "join", "fill", "time", "pay"], true],
  ["and staff have saved another sum", ["confirm", "invoice", "time", "join", "fill", "time", "edit"], false],
  [
    "and another one joins then",
    ["confirm", "invoice", "time", "join", "fill", "time", "edit", "time", "join", "fill"],
    true,
  ],
  ["and it has arrived", ["confirm", "invoice", "time", "join", "fill", "deliver"], false],
])("an invoice that was made by hand, when %s", async (_what, steps, outdated) => {
  // `time` moves every stored moment back an hour, which makes the next step later than all before
  // it. `join` needs its two statements in this order, as the second picks up the highest
  // medication id. `fill` has no entry because it runs the worker.
  const does: Record<string, string> = {
    confirm: order,
    invoice: "update invoice set type = 'MANUAL', created_at = now() where order_id = 1",
    join: `insert into medication (id, patient_uid, drug_id) select max(id) + 1, 'mia', 1 from medication;
      insert into order_line_item (order_id, medication_id) select 1, max(id) from medication`,
    pay: "insert into transaction (invoice_id, amount, transaction_status) values (1, 500, 'COMPLETED')",
    edit: "update invoice set amount = amount + 100 where order_id = 1",
    deliver: "insert into shipment (order_id, provider, status) values (1, 'FEDEX', 'DELIVERED')",
    time: `update order_confirmation set confirmed_at = confirmed_at - interval '1 hour';
      update order_line_item set joined_at = joined_at - interval '1 hour';
      update service set created_at = created_at - interval '1 hour';
      update invoice set created_at = created_at - interval '1 hour', edited_at = edited_at - interval '1 hour'`,
  };
  await engine.try(async ({ database: { query } }) => {
    // The order's own line has to be older than the invoice in every case, so that only a medicine
    // added by `join` can be newer.
    await query("update order_line_item set joined_at = now() - interval '1 day'");
    for (const step of steps) {
      // Statements are split at each semicolon, so none may hold one inside a literal.
      if (step === "fill") await pharmacySystem.work(query, {} as BackEnd);
      else for (const statement of does[step]!.split(";")) await query(statement);
    }
    expect(await query("select outdated from invoice where order_id = 1")).toEqual([{ outdated }]);
  });
});
