/*
 * Checks what happens to renewals, open orders, insurance and notes when somebody leaves a family,
 * dies or is deleted. The setup gives Zoe, a dependent of Mia, something of each kind, and every
 * test then parts her from the family in its own way. Each works inside `engine.try`, and two of
 * them insert a patient group with id 2, so what one trial writes must not reach the next.
 * Deferred triggers are made to run before the results are read.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { openFamilies } from "../graphql/openFamilies";
import type { TestEngine } from "../graphql/TestEngine";

let engine: TestEngine;

beforeAll(async () => {
  engine = await openFamilies();
  const { query } = engine.database;
  // Medication 5 isn't renewed automatically, unlike medication 2 below: the patient note must
  // list the two under different headings.
  await query("insert into medication (id, patient_uid, drug_id) values (5, 'zoe', 3)");
  await query("update medication set auto_renew = true where id = 2");
  // Stopped by the doctor, it didn't come any more.
  await query("insert into medication (id, patient_uid, drug_id, auto_renew) values (6, 'zoe', 2, true)");
  // The ceased prescription is what keeps medication 6 out of the note, although its `auto_renew`
  // is true.
  await query(
    `insert into prescription (external_id, medication_id, patient_uid, prescribed_date, ceased_at)
     values ('a#6', 6, 'zoe', pharmacy_day(), now())`,
  );
  // Zoe's own schedule is expected to be null after a parting, so Mia gets one here that Zoe could
  // have followed.
  await query(
    "update patient set renewal_schedule = 'F84_S1', auto_renew_start_date = pharmacy_day() + 90 where uid = 'mia'",
  );
  await query(
    `insert into "order" (id, patient_uid, status) values (5, 'mia', 'CONFIRMED'), (6, 'mia', 'CONFIRMED'), (7, 'zoe', 'PENDING')`,
  );
  // Order 1 holds both medications and must lose both. Orders 5, 6 and 7 hold medication 2 and
  // must keep it, each for a reason of its own: 5 and 6 have a shipment, 7 is Zoe's.
  await query("insert into order_line_item (order_id, medication_id) values (1, 2), (1, 5), (5, 2), (6, 2), (7, 2)");
  // A lost shipment and one under way differ in the outcome: staff get a note on order 5 and none
  // on order 6.
  await query(
    "insert into shipment (order_id, provider, status, lost) values (5, 'FEDEX', 'SHIPPED', true), (6, 'FEDEX', 'SHIPPED', false)",
  );
  // Policy 1 is shared by Mia and Zoe, policy 2 is Zoe's alone, yet the photos of both are uploads
  // of Mia's. So a parting has to deal with the policy and with its photos separately.
  await query("update private_insurance set policy_name = 'Laurentide', upload_id = 2 where id = 1");
  await query("insert into private_insurance (id, policy_name, upload_id) values (2, 'Her own', 1)");
  await query(
    `insert into patient_private_insurance (private_insurance_id, patient_uid, status)
     values (1, 'zoe', 'ACCEPTED'), (2, 'zoe', 'PENDING')`,
  );
});
afterAll(() => engine.database.close());

const leave = "delete from patient_group_dependent where dependent_uid = 'zoe'";
const die = "update patient set dropped = true where uid = 'zoe'";
const setStatus = (status: string) => `update "order" set status = '${status}' where id = 5`;

// The last value tells whether she remains a client. If so, renewal stays switched on and she gets
// insurance records of her own; if not, renewal ends and the insurance is left as it was.
test.each([
  ["who leaves the family", [leave], "has left the family of Mia", true],
  [
    "who joins another family",
    [
      leave,
      "insert into patient_group (id, owner_uid) values (2, 'ben')",
      "insert into patient_group_dependent (patient_group_id, dependent_uid) values (2, 'zoe')",
    ],
    "has left the family of Mia",
    true,
  ],
  ["whose family ends", ["update patient_group set deleted_at = now()"], "has left the family of Mia", true],
  [
    "who leaves while an order is cancelled",
    [setStatus("ADMIN_CANCELLED"), leave, setStatus("CONFIRMED")],
    "has left the family of Mia",
    true,
  ],
  ["who has died", [die], "is no longer a client", false],
  ["who was deleted", ["update patient set deleted_at = now() where uid = 'zoe'"], "is no longer a client", false],
])("nothing more comes by itself to somebody %s, and staff know of it", async (_who, steps, reason, leaves) => {
  await engine.try(async ({ database: { query } }) => {
    for (const step of steps) await query(step);
    // Runs the deferred constraint triggers now instead of at the commit, so that the queries
    // below see their effects.
    await query("set constraints all immediate");
    expect(
      await query(
        "select order_id, medication_id from order_line_item where deleted_at is null and medication_id in (2, 5) order by 1",
      ),
    ).toEqual([5, 6, 7].map((order_id) => ({ order_id, medication_id: 2 })));
    // This is the complete list of order notes: a second one, on order 6 or 7, would fail the test
    // as well.
    expect(await query("select order_id, note from order_note join note on id = note_id")).toEqual([
      { order_id: 5, note: `Zoe ${reason}. Still in this order: Atorvastatin.` },
    ]);
    // The wildcards stand for the planned date and for how the order is named. Everything else
    // must match, so Atorvastatin has to be under automatic renewal and Hydromorphone under what
    // was taken out.
    expect(
      await query(
        `select account_uid, pinned_at is not null as pinned, note like
           'Came by automatic renewal until now: Atorvastatin. Planned for %' || chr(10) || 'Also taken out of % confirmed: Hydromorphone.' as "isComplete"
         from patient_note join note on id = note_id`,
      ),
    ).toEqual([{ account_uid: "zoe", pinned: true, isComplete: true }]);
    expect(await query("select renewal_schedule, auto_renew_start_date from patient where uid = 'zoe'")).toEqual([
      { renewal_schedule: null, auto_renew_start_date: null },
    ]);
    expect(await query("select auto_renew from medication where id = 2")).toEqual([{ auto_renew: leaves }]);

    // Sorted by policy name downwards, Laurentide comes before Her own, and within Laurentide Mia
    // comes before Zoe, which is the order of the expected rows.
    const policies = await query(
      `select l.private_insurance_id = 1 as "isShared", l.patient_uid, l.status, policy_name, u.patient_uid as photos_of, front_image_url
       from patient_private_insurance l join private_insurance i on i.id = private_insurance_id join upload u on u.id = upload_id
       where l.deleted_at is null order by policy_name desc, l.patient_uid`,
    );
    const shared = { status: "ACCEPTED", policy_name: "Laurentide", front_image_url: "mia/a/c" };
    const own = { status: "PENDING", policy_name: "Her own", front_image_url: "mia/a/b", patient_uid: "zoe" };
    expect(policies).toEqual([
      { ...shared, isShared: true, patient_uid: "mia", photos_of: "mia" },
      { ...shared, isShared: !leaves, patient_uid: "zoe", photos_of: leaves ? "zoe" : "mia" },
      { ...own, isShared: false, photos_of: leaves ? "zoe" : "mia" },
    ]);
  });
});

test("nothing of this when the owner's account is closed and they with it", async () => {
  await engine.try(async ({ database: { query } }) => {
    // Both accounts close in one statement and the family ends before the deferred triggers run.
    // Deleting Zoe alone, as above, would write notes and switch her renewal off.
    await query("update patient set deleted_at = now() where uid in ('mia', 'zoe')");
    await query("update patient_group set deleted_at = now()");
    await query("set constraints all immediate");
    expect(await query("select note from note where note like '%Zoe%' or pinned_at is not null")).toEqual([]);
    expect(await query("select auto_renew from medication where id = 2")).toEqual([{ auto_renew: true }]);
  });
});

test.each([
  ["has died", die, "constraint-violation"],
  ["has left the family", leave, "access-denied"],
])("a patient orders nothing for somebody who %s", async (_what, part, refusal) => {
  await engine.try(async (trial) => {
    // Order 1 already has a line for medication 5, so the insert meets the constraint and updates
    // `deleted_at` of that line instead. This is how a removed line comes back.
    const add = (id: number) =>
      trial.ask(
        "patient mia",
        `mutation { insert_order_line_item(objects: {order_id: 1, medication_id: ${id}}, on_conflict: {constraint: UQ_427a3162c0014f9f78f487990cc, update_columns: [deleted_at]}) { affected_rows } }`,
      );
    // Shows that the same request succeeds before the parting, so that the refusals below can be
    // put down to it.
    expect(await add(5)).toEqual({ insert_order_line_item: { affected_rows: 1 } });
    // Marked as removed by hand, so that bringing the line back is what gets refused afterwards.
    await trial.database.query("update order_line_item set deleted_at = now() where medication_id = 5");
    await trial.database.query(part);
    expect(await add(5)).toBe(refusal);
    expect(await add(2)).toBe(refusal);
    // The update is a second way to bring the line back, without any insert. It ends in a
    // constraint violation in both cases, even where the insert is denied access.
    const revive = `mutation { update_order_line_item(where: {order_id: {_eq: 1}, medication_id: {_eq: 5}}, _set: {deleted_at: null}) { affected_rows } }`;
    expect(await trial.ask("patient mia", revive)).toBe("constraint-violation");
  });
});

test("whoever moves into another family leaves the first one before, and follows the schedule of the other", async () => {
  await engine.try(async ({ database: { query } }) => {
    await query(
      "update patient set renewal_schedule = 'F28_S2', auto_renew_start_date = '2100-01-11' where uid = 'ben'",
    );
    await query("insert into patient_group (id, owner_uid) values (2, 'ben')");
    // The dependent's row is moved in a single update, with no delete that could count as leaving.
    // The parting must be noticed from the changed group alone.
    await query("update patient_group_dependent set patient_group_id = 2 where dependent_uid = 'zoe'");
    await query("set constraints all immediate");
    expect(
      await query("select renewal_schedule, auto_renew_start_date, status from patient where uid = 'zoe'"),
    ).toEqual([{ renewal_schedule: "F28_S2", auto_renew_start_date: "2100-01-11", status: "DEPENDENT" }]);
    // Exactly one note: the move counts as one parting, not as two.
    expect(await query("select count(*) from patient_note where account_uid = 'zoe'")).toEqual([{ count: 1 }]);
  });
});
