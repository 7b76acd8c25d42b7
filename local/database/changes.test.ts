/*
 * Makes one change per row of the table below and checks which patients its notice names. The rows
 * share one database and nothing is undone between them, so each finds what those before it have
 * changed. People are compared as a sorted list without duplicates, and null means that everybody
 * is concerned.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { openFamilies } from "../graphql/openFamilies";
import type { TestEngine } from "../graphql/TestEngine";
import type { Change } from "./database";

let engine: TestEngine;
beforeAll(async () => {
  engine = await openFamilies();
  // What remains of former families: Ben paid for Max, and an order of his went to Mia's address with her medication.
  await engine.database.query(
    "update invoice_line_item set invoice_id = 4 where service_id = '00000000-0000-0000-0000-000000000003'",
  );
  await engine.database.query(`update "order" set address_id = 1 where id = 4`);
  await engine.database.query("insert into order_line_item (order_id, medication_id) values (4, 1)");
});
afterAll(() => engine.database.close());

// Ben is expected for medication 1 and address 1 because the setup has tied both to his order 4.
test.each([
  ["order", `update "order" set patient_note = 'x' where id = 4`, ["ben"]],
  ["order", `update "order" set patient_uid = 'ben' where id = 2`, ["ben", "mia"]],
  ["invoice", "update invoice set deleted_at = now() where id = 1", ["mia"]],
  ["patient", "update patient set first_name = 'Zoé' where uid = 'zoe'", ["mia", "zoe"]],
  ["patient", "update patient set first_name = 'Maxime' where uid = 'max'", ["ben", "max", "mia"]],
  ["service", "update service set quantity = 1 where prescription_id = 3", ["ben", "max", "mia"]],
  ["medication", "update medication set drug_id = null where id = 1", ["ben", "mia"]],
  ["address", "update address set locality = 'Laval' where id = 1", ["ben", "mia"]],
  ["address", "update address set patient_uid = null where id = 4", null],
  ["patient_group", "update patient_group set deleted_at = now()", null],
  ["drug", "update drug set name = 'Aspirin'", null],
])("whose pages may show a changed %s: %s", async (table, change, people) => {
  const { database } = engine;
  // Listening starts before the change is sent, or its notice could be missed. One notice holds a
  // whole transaction, so the listener stops after the first.
  const finished = new Promise<Change[]>((resolve) => {
    const stop = database.onChange((changes) => {
      stop();
      resolve(changes);
    });
  });
  await database.query(change);
  const told = (await finished).filter((candidate) => candidate.table === table);
  // A single entry without people makes the change one for everybody, whatever names the other
  // entries give.
  const isForAll = told.some((candidate) => !candidate.people);
  expect(isForAll ? null : [...new Set(told.flatMap((candidate) => candidate.people))].sort()).toEqual(people);
});
