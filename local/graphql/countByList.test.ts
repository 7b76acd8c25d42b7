/*
 * Asks for a list and a count in one query and checks that the count is right, whether or not the
 * list can tell it, on five patients named Mia and one named Ben.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { TestEngine } from "./TestEngine";

let engine: TestEngine;
beforeAll(async () => {
  engine = await TestEngine.open();
  await engine.database.query("insert into patient (uid, first_name) select n, 'Mia' from generate_series(1, 5) n");
  await engine.database.query("insert into patient (uid, first_name) values ('ben', 'Ben')");
});
afterAll(() => engine.database.close());

const mias = `where: {first_name: {_eq: "Mia"}}`;

// With limit 3 and offset 3 the page holds two rows, so the total is 3 + 2 = 5. A full page, or an
// empty one at offset 9, leaves the total open.
test.each([
  ["a list that ends within its page", `${mias}, limit: 10`, mias, 5],
  ["the last page", `${mias}, limit: 3, offset: 3`, mias, 5],
  ["a full page", `${mias}, limit: 3`, mias, 5],
  ["a page after the last one", `${mias}, limit: 3, offset: 9`, mias, 5],
  ["a list under another condition", `${mias}, limit: 10`, "where: {}", 6],
  ["a count of some rows only", `${mias}, limit: 10`, `${mias}, limit: 2`, 2],
])("the count beside %s is right", async (_, list, counted, count) => {
  const query = `{ patient(${list}) { uid } total: patient_aggregate(${counted}) { __typename aggregate { count } } }`;
  expect(await engine.ask("admin staff", query)).toMatchObject({
    total: { __typename: "patient_aggregate", aggregate: { count } },
  });
});
