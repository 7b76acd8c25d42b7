/*
 * Tests the patient's row rules against a seeded database instead of reading their text. Each rule
 * runs as a query once for every family, and the number of families that get the same row shows
 * whether it keeps them apart. Rules for reading and changing must part them except in the shared
 * tables; those for inserting have a short list of their own.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { seedDatabase } from "../seed/seedDatabase";
import { callerSql, expandRule } from "./rights/rights";
import { rightsByRole } from "./rights/roles";
import { quote } from "./Statement";
import { TestEngine } from "./TestEngine";

let engine: TestEngine;

beforeAll(async () => {
  engine = await TestEngine.open();
  await seedDatabase(engine.database);
  // The first test fails for a rule that fits no row, so these tables get one for the demo
  // patient.
  await engine.database.transaction(async (query) => {
    await query(
      "insert into otp_request (account_uid, contact, hash) values ('demo-patient', 'camille@example.com', '')",
    );
    await query(
      "insert into in_app_notification_dismissal (patient_uid, dismissed_in_app_notification) values ('demo-patient', 'TRANSFER_MEDICATION')",
    );
  });
});
afterAll(() => engine.database.close());

/** Catalogues and places, of which everybody reads the same rows. */
const common =
  "allergy clinic config_consultation_category config_consultation_program config_consultation_program_by_category " +
  "config_shipment_rate drug drug_equivalence drug_form drug_properties health_condition locker notification pharmacy " +
  "prescriber";

/** How many families a rule lets at the same row, at most. Null where no row of the demo pharmacy fits it. */
async function countFamilies(table: string, rule: string) {
  const theirs = `with ${callerSql} select t::text as row from ${quote(table)} t where ${expandRule(rule)}`;
  const [found] = await engine.database.query<{ families: number | null }>(
    `select max(families)::int as families from (
       select count(*) as families from patient owner, lateral (${theirs.replaceAll("@me", "owner.uid")}) theirs
       where owner.uid not in (select dependent_uid from patient_group_dependent) group by row
     ) rows`,
  );
  return found!.families;
}

test("no two families read or change the same row, but for what all have in common", async () => {
  const shared = new Set<string>();
  for (const [table, { read, upsert, update = [], delete: removal }] of Object.entries(rightsByRole.patient)) {
    // A rule of `false` fits no row by design and would fail the null check.
    const rules = [read, upsert, ...update, removal].flatMap((right) => right?.rows ?? []);
    for (const rule of new Set(rules.filter((rule) => rule !== "false"))) {
      const families = await countFamilies(table, rule);
      expect(families, `The demo pharmacy has no row of ${table} for the rule: ${rule}`).not.toBeNull();
      if (families! > 1) shared.add(table);
    }
  }
  // Fails in both directions: when a table becomes shared, and when one of the list no longer is.
  expect([...shared].sort().join(" ")).toBe(common);
});

test("nobody adds a row to another family's file", async () => {
  const open: string[] = [];
  for (const [table, { insert }] of Object.entries(rightsByRole.patient)) {
    // The rule is tried on existing rows as if they were new. Null counts as 0 here, so a rule
    // without a fitting row passes.
    if (insert && Number(await countFamilies(table, insert.rows)) > 1) open.push(table);
  }
  // Places, and what belongs to nobody by itself.
  expect(open.sort()).toEqual(["clinic", "pharmacy", "price_quote", "private_insurance"]);
});
