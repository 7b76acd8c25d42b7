/*
 * Checks the expiry date in both directions, the verdicts on typed expiry dates and the reading of
 * answers about a photo. The pair 12/26 and 2027-01-01 covers the turn of the year, and "3/27"
 * pins down that the leading zero is needed.
 */
import { expect, test } from "vitest";
import { expiryToStoredDate, storedDateToExpiry, validateExpiry } from "./insuranceExpiry";
import { findPhotoError, readHealthCard } from "./readHealthCard";

test.each([
  ["03/27", "2027-04-01"],
  ["12/26", "2027-01-01"],
])("a card printed %s is stored as %s, and shown as printed", (printed, stored) => {
  expect(expiryToStoredDate(printed)).toBe(stored);
  expect(storedDateToExpiry(stored)).toBe(printed);
});

test.each([
  ["", "required"],
  ["13/27", "format"],
  ["3/27", "format"],
  ["03/27", true],
])("an expiry typed as %j: %s", (text, verdict) => {
  expect(validateExpiry(text)).toBe(verdict);
});

// Each label goes through readHealthCard first, which also proves that the texts may be missing.
// "soon" throws despite the good label 0, because it is no ISO date.
test("a photo that is turned or no card is refused; an answer in another form is a failure", () => {
  expect([0, 1, 2].map((predictedLabel) => findPhotoError(readHealthCard({ predictedLabel })))).toEqual([
    undefined,
    "rotation",
    "invalid",
  ]);
  expect(() => readHealthCard({ predictedLabel: 0, expiration_date: "soon" })).toThrow();
});
