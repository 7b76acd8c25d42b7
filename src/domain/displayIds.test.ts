/*
 * Checks how a patient's number and name are joined, and how a typed id is read back. Blank names
 * leave no separator, and leading zeros are dropped.
 */
import { expect, test } from "vitest";
import { formatPatientIdAndName, parseDisplayId } from "./displayIds";

test.each([
  ["anne", "roy", "U-42 / Anne Roy"],
  ["résidence du parc", null, "U-42 / Résidence du Parc"],
  [null, " ", "U-42"],
])("the patient %s %s is %s", (first_name, last_name, text) => {
  expect(formatPatientIdAndName({ id: 42, first_name, last_name })).toBe(text);
});

test.each([
  ["O-0012", 12],
  ["u12", 12],
  ["F-", Number.NaN],
])("%s holds the number %d", (text, id) => {
  expect(parseDisplayId(text)).toBe(id);
});
