import { expect, test } from "vitest";
import { kebabCase } from "./kebabCase";
import { titleCase } from "./titleCase";

test("stored codes become words, tab names become route names", () => {
  expect(["CANADA_POST", "jean-paul", "TO_BE_SIGNED", "", 3, null].map(titleCase)).toEqual([
    "Canada Post",
    "Jean-Paul",
    "To Be Signed",
    "",
    3,
    null,
  ]);
  expect(["creditCards", "medication"].map(kebabCase)).toEqual(["credit-cards", "medication"]);
});
