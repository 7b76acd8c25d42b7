/*
 * Runs the generated SQL in a Postgres inside the test process and checks what the database then
 * does: when references are checked, what a delete leaves behind, and which rows are refused. All
 * tests share one database. The shipment rate inserted at the start is the one that the first
 * test's address names, and that test leaves 'ann' committed for the cases after it.
 */
import { PGlite } from "@electric-sql/pglite";
import { afterAll, beforeAll, expect, test } from "vitest";
import { createTablesSql } from "./createTablesSql";
import { dictionary } from "./dictionary/dictionary";

let database: PGlite;
beforeAll(async () => {
  database = await PGlite.create();
  await database.exec(createTablesSql(dictionary));
  await database.exec(`
    insert into config_shipment_rate (code, carrier, delay, delay_type, integration, name_en, name_fr)
    values ('OTHER', 'OTHER', 1, 'BUSINESS_DAYS', 'MANUAL', 'Other', 'Autre')`);
});
afterAll(() => database.close());

test("a patient and its first address point at each other, checked at the end of the transaction", async () => {
  const insert = (address: number) => `begin;
    insert into patient (uid, default_address_id, status) values ('ann', ${address}, 'ONBOARDING');
    insert into address (id, patient_uid, default_shipment_rate_code) values (1, 'ann', 'OTHER');
    insert into account values ('ann');
    commit;`;
  // Address 2 never exists, so the commit fails and undoes the whole transaction. That is why the
  // same rows can go in again with address 1.
  await expect(database.exec(insert(2))).rejects.toThrow(/foreign key/);
  await database.exec(insert(1));
  const { rows } = await database.query("select preferred_language, communication_preferences from patient");
  expect(rows).toEqual([{ preferred_language: "fr", communication_preferences: { methods: [], periods: [] } }]);
});

test("an order line that is deleted for good leaves its invoice line behind", async () => {
  const results = await database.exec(`begin;
    insert into order_line_item (id, medication_id, order_id) values ('00000000-0000-0000-0000-000000000001', 1, 1);
    insert into invoice_line_item (invoice_id, service_id, order_line_item_id)
      values (1, gen_random_uuid(), '00000000-0000-0000-0000-000000000001');
    delete from order_line_item;
    select order_line_item_id from invoice_line_item;
    rollback;`);
  // The last result is that of `rollback`, the one before it that of `select`. Order 1 and invoice
  // 1 are never inserted; the rollback ends the test before any check put off until the commit.
  expect(results.at(-2)?.rows).toEqual([{ order_line_item_id: null }]);
});

/**
 * Program and source stay null. An ordinary unique constraint treats nulls as different and would
 * let the repetition through.
 */
const enrolment = "insert into program_enrollment (account_uid) values ('ann');";
/**
 * Left open for the case to finish: `now()` makes a deleted proof, `null` a live one. One deleted
 * and two live rows follow, so that two live ones meet.
 */
const passport = "insert into identity_verification (patient_uid, method, deleted_at) values ('ann', 'PASSPORT',";

test.each([
  [
    "a value outside its enumeration",
    "insert into patient_note values ('ann', null, gen_random_uuid(), 'POEM');",
    /_type_fkey/,
  ],
  ["an enrolment repeated without program", enrolment + enrolment, /program_enrollment_account_uid_program_source_key/],
  ["a second live proof of identity", `${passport} now()); ${passport} null); ${passport} null);`, /_method_idx/],
])("%s is refused", async (_, sql, fault) => {
  // Matching the constraint's name makes sure that the row was refused for the expected reason.
  await expect(database.exec(`begin; ${sql} commit;`)).rejects.toThrow(fault);
  // A failed statement leaves the connection in an aborted transaction, in which the next case
  // could not run.
  await database.exec("rollback");
});
