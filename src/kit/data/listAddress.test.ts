/*
 * Checks how a list's filters travel to the address and back: writing and reading the query
 * string, merging filters with defaults, and picking the chosen values of one filter. The tests of
 * changing, reading and choosing filters share `defaults`, so a change there shifts their expected
 * results.
 */
import { expect, test } from "vitest";
import { getChosenValues } from "./ColumnFilter";
import { changeFilters, hasChosenFilters, readFilters } from "./filtersInAddress";
import { filtersToQueryObject } from "./filtersToQueryObject";
import { readQueryString, writeQueryString } from "./queryString";

test.each([
  [{ status: "A", page: 2 }, "page=2&status=A"],
  [{ status: ["B", "A"], none: [], absent: undefined }, "status=B&status=A"],
  [{ empty: "", nothing: null }, "empty=&nothing"],
  [{ q: "l'été (100%)! *a+b~" }, "q=l%27%C3%A9t%C3%A9%20%28100%25%29%21%20%2Aa%2Bb~"],
])("%j is written %s, and read back", (record, text) => {
  expect(writeQueryString(record)).toBe(text);
  // Compares the text, not the record: the number 2 comes back as "2", and an empty list or
  // undefined leaves no key to read.
  expect(writeQueryString(readQueryString(`?${text}`))).toBe(text);
});

test("texts stay texts, repeated keys give lists, a bad escape is no failure", () => {
  // The lone % in `100%` can't be decoded, so the text is kept as it stands.
  expect(readQueryString("?b=1&a=true&b=x+y&c&d=100%")).toEqual({ a: "true", b: ["1", "x y"], c: null, d: "100%" });
});

test("of several filters with one id the first holds", () => {
  const filters = [
    { id: "a", value: 1 },
    { id: "b", value: 2 },
    { id: "a", value: 3 },
  ];
  expect(filtersToQueryObject(filters)).toEqual({ a: 1, b: 2 });
});

/**
 * `status` has an empty list: it never counts as a value to write, but makes a single status in
 * the address be read as a list.
 */
const defaults = [
  { id: "done", value: "exclude_done" },
  { id: "contacted", value: "show_all" },
  { id: "status", value: [] },
];

// Each row holds the address, the new filters and the expected query, undefined when nothing
// changes. A changed filter drops the page: page 4 with A becomes A and B without a page. With no
// filter left, `contacted` and `done` stand bare, while `status` has no default value to hold off.
test.each([
  ["", defaults, "contacted=show_all&done=exclude_done"],
  ["?lang=fr&v=2", defaults, "contacted=show_all&done=exclude_done&lang=fr&v=2"],
  // What the address says already is no step in the history: an empty list is an absent key.
  ["?contacted=show_all&done=exclude_done", defaults, undefined],
  [
    "?page=4&status=A",
    [
      { id: "page", value: "4" },
      { id: "status", value: ["A"] },
    ],
    undefined,
  ],
  [
    "?page=4&status=A",
    [
      { id: "page", value: "4" },
      { id: "status", value: ["A", "B"] },
    ],
    "status=A&status=B",
  ],
  ["?status=A", [], "contacted&done"],
  ["?lang=fr&status=A", [{ id: "lang", value: "fr" }], "contacted&done&lang=fr"],
  ["?contacted&done", [], undefined],
])("at %j the filters %j lead to %j", (search, filters, query) => {
  expect(changeFilters(search, filters, defaults)).toBe(query);
});

test("filters are read from the address as their defaults are written", () => {
  // One chosen key is enough to leave all defaults out, so `contacted` is missing here.
  expect(readFilters("?status=PENDING&done=x&page=2", defaults)).toEqual([
    { id: "done", value: "x" },
    { id: "page", value: "2" },
    { id: "status", value: ["PENDING"] },
  ]);
  // `lang` isn't a choice, so the defaults that have a value come first and `lang` follows.
  expect(readFilters("?lang=fr", defaults)).toEqual([
    { id: "done", value: "exclude_done" },
    { id: "contacted", value: "show_all" },
    { id: "lang", value: "fr" },
  ]);
  expect(["", "?lang=fr&tenant=qtn", "?page=2", "?status"].map(hasChosenFilters)).toEqual([false, false, true, true]);
});

test("what is chosen is a list, of an enumeration's own values", () => {
  const filters = readFilters("?status=A&status=B&done=x&contacted", defaults);
  expect(getChosenValues(filters, "status")).toEqual(["A", "B"]);
  // B is in the address but not in the enumeration, so it is dropped.
  expect(getChosenValues(filters, "status", { Accepted: "A" })).toEqual(["A"]);
  expect(["done", "contacted", "absent"].map((id) => getChosenValues(filters, id))).toEqual([["x"], [], []]);
});
