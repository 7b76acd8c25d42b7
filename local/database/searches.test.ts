/*
 * Checks the ranking of the SQL searches for drugs, generics, patients and leads on one seeded
 * database, which the tests only read. The search functions return a key and a place; joining on
 * the key and sorting by place gives the hits as a user would see them. Most checks look at the
 * first hit alone.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { addDrugForms, addDrugs } from "../seed/addDrugs";
import { everydayDrugs } from "../seed/everydayDrugs";
import { Seeds } from "../seed/Seeds";
import type { Database } from "./database";
import { openDatabase } from "./openDatabase";

let database: Database;

beforeAll(async () => {
  database = await openDatabase();
  const seeds = new Seeds();
  const forms = addDrugForms(seeds);
  addDrugs(seeds, forms, everydayDrugs, addDrugs(seeds, forms));
  await database.transaction((query) => seeds.write(query));
  // The newest come last.
  const people: [first: string, last: string, deleted?: boolean][] = [
    ["Liam", "Clark"],
    ["William", "Clark"],
    ["Marie", "Morin"],
    ["Marie-Ève", "Morin"],
    ["Zoé", "Roy"],
    ["Zoé", "Roy", true],
    ["Anne", "Beau"],
    ["Suzanne", "Beaulieu"],
  ];
  // Number and creation day both follow the position: Liam is 1 and created on 2 January, William
  // is 2 and created a day later.
  for (const [index, [first, last, deleted]] of people.entries()) {
    await database.query(
      `insert into patient (uid, id, first_name, last_name, email, created_at, deleted_at)
       values ($1, $2, $3, $4, $5, '2026-01-01'::timestamptz + $2::int * interval '1 day', case when $6::boolean then now() end)`,
      [`${index + 1}`, index + 1, first, last, `${index}@example.com`, Boolean(deleted)],
    );
    // Leads get the same names and days, but keep the name inside a JSON payload and have no
    // deleted entry.
    await database.query(
      `insert into acquired_patient (id, payload, created_at)
       values ($1, jsonb_build_object('first_name', $2::text, 'last_name', $3::text), '2026-01-01'::timestamptz + $1::int * interval '1 day')`,
      [index + 1, first, last],
    );
  }
});
afterAll(() => database.close());

async function findNames(search: string) {
  const drugs = await database.query<{ name: string }>(
    "select name from search_drug($1) join drug on id = key order by place",
    [search],
  );
  const generics = await database.query<{ name: string }>(
    `select simple_generic_name_en || ' ' || strength as name
     from search_drug_equivalence($1) join drug_equivalence on id = key order by place`,
    [search],
  );
  return { drugs: drugs.map(({ name }) => name), generics: generics.map(({ name }) => name) };
}

test("the first hit for a drug and its strength typed in full is that one", async () => {
  // Misses are collected instead of failing at the first, so that one run shows every drug whose
  // ranking is off.
  const wrong: string[] = [];
  for (const [english, french, , strengths] of everydayDrugs) {
    for (const strength of strengths) {
      const name = `${english} ${strength}`;
      // Takes the units mg and mcg away: "12.5 mg/500 mg" is typed as "12.5/500". The French form
      // keeps them but drops the spaces and uses decimal commas, "12,5mg/500mg".
      const numbers = strength.replace(/ mc?g/g, "");
      const inFrench = `${french} ${strength.replaceAll(" ", "").replaceAll(".", ",")}`;
      for (const typed of [`${english} ${numbers}`.toLowerCase(), inFrench]) {
        const { drugs, generics } = await findNames(typed);
        if (drugs[0] !== name || generics[0] !== name) wrong.push(`${typed}: ${drugs[0]}, ${generics[0]}`);
      }
    }
  }
  expect(wrong).toEqual([]);
});

// Word order counts: "metformin 500" finds the plain drug, "500 metformin" a combination whose
// name has metformin later on. A space may group thousands, as in "1 000", or separate two
// strengths, as in "50 500".
test.each([
  ["metformin 500", "Metformin 500 mg"],
  ["500 metformin", "Alogliptin and metformin 12.5 mg/500 mg"],
  ["metformin 1 000", "Metformin 1000 mg"],
  ["sitagliptin 50 500", "Sitagliptin and metformin 50 mg/500 mg"],
  ["sitagliptin 50/1000mg", "Sitagliptin and metformin 50 mg/1000 mg"],
  ["clonazepam .5", "Clonazepam 0.5 mg"],
  ["RAMIPRIL", "Ramipril 1.25 mg"],
  ["ramipril 5", "Ramipril 5 mg"],
  ["levothyroxine 1", "Levothyroxine 100 mcg"],
  ["met 50", "Metoprolol 50 mg"],
  ["vitamin d 1 000", "Vitamin D 1000 units"],
])("whoever types '%s' finds %s first", async (typed, first) => {
  const { drugs, generics } = await findNames(typed);
  expect({ drug: drugs[0], generic: generics[0] }).toEqual({ drug: first, generic: first });
});

// "prednisone 5" also finds 50 mg, but after the exact 5 mg. "ramipril5" is one word that no name
// contains, and a blank search finds nothing rather than everything.
test("a typed number is found where a number begins with it, and digits behind a letter belong to their word", async () => {
  expect((await findNames("warfarin 5")).generics).toEqual(["Warfarin 5 mg"]);
  expect((await findNames("prednisone 5")).generics).toEqual(["Prednisone 5 mg", "Prednisone 50 mg"]);
  expect((await findNames("ramipril5")).generics).toEqual([]);
  expect((await findNames(" ")).drugs).toEqual([]);
});

// "1" must lead to Liam, who has that number, and not to William, whose email address begins with
// it.
test.each([
  ["liam clark", "Liam Clark"],
  ["marie morin", "Marie Morin"],
  ["MARIE-EVE", "Marie-Ève Morin"],
  ["zoe roy", "Zoé Roy"],
  ["ann bea", "Anne Beau"],
  ["1", "Liam Clark"],
])("staff who type '%s' find %s first, patient or lead", async (typed, first) => {
  const [patient] = await database.query<{ name: string; deleted_at: Date }>(
    `select first_name || ' ' || last_name as name, deleted_at from search_patient($1) join patient on uid = key order by place`,
    [typed],
  );
  // The null date matters for "zoe roy", where the deleted namesake is the newer of the two.
  expect(patient).toEqual({ name: first, deleted_at: null });
  // Finding somebody by number is checked for patients only.
  if (typed === "1") return;
  const [lead] = await database.query<{ name: string }>(
    `select concat_ws(' ', payload ->> 'first_name', payload ->> 'last_name') as name
     from search_acquired_patient($1) join acquired_patient on id = key order by place`,
    [typed],
  );
  expect(lead).toEqual({ name: first });
});
