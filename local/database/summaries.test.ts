/*
 * Changes seeded records that orders and people depend on only indirectly, then compares person
 * with person_now, and order_summary with what summarize_orders builds again. The summaries must
 * be read before they are deleted, since the old rows are what the new ones are measured against.
 */
import { expect, test } from "vitest";
import { seedDatabase } from "../seed/seedDatabase";
import { openDatabase } from "./openDatabase";

test("what is kept of orders and people is what would be found out anew", async () => {
  const database = await openDatabase({});
  await seedDatabase(database);
  // Things that concern other records than those that change.
  for (const change of [
    "update patient_group set deleted_at = now() where owner_uid = 'demo-patient'",
    "update attribution set source = 'SOPREMA' where account_uid in (select uid from patient order by id limit 20)",
    `update "order" set deleted_at = now() where id in (select order_id from order_confirmation order by order_id limit 20)
       and not exists (select from invoice where order_id = "order".id)`,
    "update service set deleted_at = now() where id in (select id from service order by id limit 50)",
    "update invoice set deleted_at = now() where id in (select id from invoice order by id limit 50)",
  ]) {
    await database.query(change);
  }

  // A row of person that differs from person_now in a single column survives the except, so the
  // list is empty only when each has its equal.
  expect(await database.query("select key from (select * from person except select * from person_now) p")).toEqual([]);
  const kept = await database.query("select * from order_summary order by order_id");
  // Two empty lists would be equal as well.
  expect(kept.length).toBeGreaterThan(100);
  await database.query(`delete from order_summary`);
  await database.query(`select summarize_orders(array(select id from "order"))`);
  expect(await database.query("select * from order_summary order by order_id")).toEqual(kept);
  await database.close();
});
