/*
 * Checks stored codes, a hyphenated name and an empty text, and that a number and null come back
 * untouched.
 */
import { expect, test } from "vitest";
import { titleCase } from "./titleCase";

test("stored codes become words", () => {
  expect(["CANADA_POST", "jean-paul", "TO_BE_SIGNED", "", 3, null].map(titleCase)).toEqual([
    "Canada Post",
    "Jean-Paul",
    "To Be Signed",
    "",
    3,
    null,
  ]);
});
