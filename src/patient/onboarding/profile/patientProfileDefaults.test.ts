/*
 * Pins down that a display name is split just when it has two words; three, one or none give an
 * empty object.
 */
import { expect, test } from "vitest";
import { splitName } from "./patientProfileDefaults";

test.each([
  ["Ada Lovelace", { first_name: "Ada", last_name: "Lovelace" }],
  ["Ada King Lovelace", {}],
  ["Ada", {}],
  [null, {}],
])("the display name %j tells %j", (displayName, names) => {
  expect(splitName(displayName)).toEqual(names);
});
