/*
 * Pins down how typed texts are sorted into formats, what is sent to the back end for each, and
 * which letters stand for a kind of record.
 */
import { expect, test } from "vitest";
import { getEntityKind, getSearchQueryFormat, getSearchText, SearchQueryFormat } from "./searchQueryFormat";

const { RoutableEntity, HealthInsuranceNumber, PhoneOrFaxNumber, Other } = SearchQueryFormat;

test.each([
  ["o12", RoutableEntity, "o12"],
  ["Q-7", RoutableEntity, "Q-7"],
  ["O--12", Other, "O--12"],
  ["O-12a", Other, "O-12a"],
  ["TREM 8001 0112", HealthInsuranceNumber, "TREM80010112"],
  ["514-555-0100", PhoneOrFaxNumber, "5145550100"],
  ["+1 (514) 555-0100", PhoneOrFaxNumber, "5145550100"],
  ["555-0100", PhoneOrFaxNumber, "5550100"],
  ["tremblay", Other, "tremblay"],
])("%s is searched as %s: %s", (text, format, search) => {
  // Both are checked on the same text, since the search text depends on the format found.
  expect([getSearchQueryFormat(text), getSearchText(text)]).toEqual([format, search]);
});

test("a letter names the kind of record", () => {
  // Either case will do and the dash may be left out; `C` is no known letter.
  expect(["U-42", "o-12", "F7", "q3", "C-1"].map(getEntityKind)).toEqual([
    "patient",
    "order",
    "fax",
    "priceQuote",
    undefined,
  ]);
});
