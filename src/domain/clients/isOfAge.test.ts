/*
 * Tests the age of fourteen against fixed days, so that the result doesn't hang on the date of the
 * run.
 */
import { expect, test } from "vitest";
import { isOfAge } from "./isOfAge";

// `new Date` counts months from 0: 5 is June, 1 is February.
test.each([
  ["on the birthday", "2012-06-15", new Date(2026, 5, 15), true],
  ["on the day before", "2012-06-16", new Date(2026, 5, 15), false],
  ["on the last of February, when there is no 29th", "2012-02-29", new Date(2026, 1, 28), true],
  ["without a birthday", null, new Date(2026, 5, 15), false],
])("fourteen %s", (_, birthday, today, isFourteen) => {
  expect(isOfAge(birthday, 14, today)).toBe(isFourteen);
});
