/*
 * Checks that `repeat` answers as `query` would, with or without a kept plan, and that the number
 * of plans stays bounded.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import type { Database } from "./database";
import { openDatabase } from "./openDatabase";

let database: Database;
beforeAll(async () => {
  database = await openDatabase();
});
afterAll(() => database.close());

test("what is asked again is answered alike, whatever the values hold", async () => {
  const values = ["", "it's; --", '"a" \\ {b, c}', "NULL", "d'é\n\\' $1", null];
  // The first call runs without a plan and the second makes one. Going through the values twice
  // sends the first value, an empty text, through the plan too.
  for (const value of [...values, ...values]) {
    const answer = await database.repeat("select $1::text as one, $2::text[] as list", [value, [value, "x", value]]);
    expect(answer).toEqual([{ one: value, list: [value, "x", value] }]);
  }
  await expect(database.repeat("select $1::text as one, $2::text[] as list", ["\0", []])).rejects.toThrow("0x00");
  await expect(database.repeat("select $1::text::int", ["x"])).rejects.toMatchObject({ code: "22P02" });
});

test("many statements at once take turns with the plans that are kept", async () => {
  // 150 different statements, each asked three times, are more than the 100 plans kept, so older
  // ones have to be deallocated while others are still being asked.
  const numbers = Array.from({ length: 450 }, (_, index) => index % 150);
  const answers = await Promise.all(numbers.map((number) => database.repeat(`select ${number} as number`, [])));
  expect(answers.flat()).toEqual(numbers.map((number) => ({ number })));
  const plans = await database.query("select from pg_prepared_statements");
  expect(plans.length).toBeLessThanOrEqual(100);
});
