/*
 * Pins down what form fields accept and which code or value they answer with: amounts, dates of
 * birth, required values, text lengths and e-mail addresses. The groups are independent of each
 * other, except that the dates need a clock that stands still while they run.
 */
import { afterAll, beforeAll, describe, expect, test, vi } from "vitest";
import { readAmount } from "./amountMask";
import { isValidEmail } from "./emailHelpers";
import { readDateOfBirth } from "./readDateOfBirth";
import { resolveCodes } from "./resolveCodes";
import { requiredRule, requiredTruthyRule } from "./validationRules";

// English takes a comma before three digits for a thousands mark, French takes it for the decimal
// mark: "12,500" is 1,250,000 cents in one and unreadable in the other. Undefined means
// unreadable, while an empty field counts as 0. Without `allowNegative` the minus is dropped.
test.each([
  ["12.34", 1234, 1234],
  ["12,5", 1250, 1250],
  ["12,50", 1250, 1250],
  ["12,500", 1_250_000, undefined],
  ["1,234.56", 123_456, undefined],
  ["99,999.99", 9_999_999, undefined],
  ["1,234,567.8", 123_456_780, undefined],
  // On the way to "1,234,567".
  ["1,234,5", 123_450, undefined],
  ["1 234,56 $", 123_456, 123_456],
  ["0,123", undefined, undefined],
  ["12.345", undefined, undefined],
  ["1.234,56", undefined, undefined],
  ["1,23.", undefined, undefined],
  ["12345678", undefined, undefined],
  ["-5", 500, 500],
  ["0.05", 5, 5],
  ["$.", 0, 0],
  ["", 0, 0],
])("an amount typed as '%s' is %s cents in English, %s in French", (typed, english, french) => {
  expect(readAmount(typed, { language: "en" })?.cents).toBe(english);
  expect(readAmount(typed, { language: "fr" })?.cents).toBe(french);
});

test("an amount keeps its commas while it is typed, and may be negative where that is allowed", () => {
  const read = (text: string) => readAmount(text, { language: "en", allowNegative: true });
  expect(read("01,234.50")).toEqual({ typed: "$1,234.50", plain: "$1234.50", cents: 123_450 });
  // The comma stays in what is shown, but becomes a point in `plain`.
  expect(read("-12,5")).toEqual({ typed: "-$12,5", plain: "-$12.5", cents: -1250 });
  // What is left when somebody takes the last digit back, and then the mark.
  expect(read("-$")).toMatchObject({ typed: "-", cents: 0 });
  expect(read("")).toMatchObject({ typed: "", cents: 0 });
});

describe("a date of birth", () => {
  // Months count from 0, so this is 15 April 2026 at nine, local time. That day's midnight has
  // passed and is accepted; the 16th is still to come.
  beforeAll(() => {
    vi.useFakeTimers({ now: new Date(2026, 3, 15, 9) });
  });
  afterAll(() => {
    vi.useRealTimers();
  });

  // Impossible days roll over and then no longer match: 31 April becomes 1 May, and day 0 of
  // January becomes 31 December. Day "1.5" is cut to 1, which isn't 1.5. Year "85" stays the year
  // 85, hence "past".
  test.each([
    ["5", "03", "1985", { date: "1985-03-05" }],
    ["05", "03", "1985", { date: "1985-03-05" }],
    ["29", "02", "2000", { date: "2000-02-29" }],
    ["15", "04", "2026", { date: "2026-04-15" }],
    ["16", "04", "2026", { code: "future" }],
    ["31", "04", "1990", { code: "invalid" }],
    ["29", "02", "1900", { code: "invalid" }],
    ["0", "01", "1990", { code: "invalid" }],
    ["1.5", "01", "1990", { code: "invalid" }],
    ["31", "12", "1899", { code: "past" }],
    ["1", "01", "85", { code: "past" }],
    ["7", "", "1985", { code: "required" }],
  ])("of day %s, month %s and year %s", (day, month, year, answer) => {
    expect(readDateOfBirth({ day, month, year })).toEqual(answer);
  });
});

test("what counts as filled in", () => {
  // A rule may answer with something other than true when it refuses, so only true itself counts
  // as passing.
  const passes = (rule: { validate: (value: unknown) => unknown }, values: unknown[]) =>
    values.map((value) => rule.validate(value) === true);
  expect(passes(requiredRule, ["a", "  ", "", null, undefined, 0, [], {}])).toEqual([
    true,
    false,
    false,
    false,
    false,
    true,
    true,
    true,
  ]);
  // Here plain truthiness decides: blanks and an empty list pass, 0 doesn't.
  expect(passes(requiredTruthyRule, ["a", "  ", "", null, false, 0, []])).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
    true,
  ]);
});

test("a form with a resolver refuses texts that the back end doesn't keep, too", () => {
  // Names may have 200 characters, so 200 pass and 201 don't; the note has the same 201 but a
  // limit of 10,000.
  const form = { firstName: "x".repeat(200), lastName: "x".repeat(201), note: "x".repeat(201), email: "" };
  const options = { names: Object.keys(form), fields: {}, shouldUseNativeValidation: false } as never;
  expect(resolveCodes(() => ({ email: "required" }))(form, undefined, options)).toEqual({
    values: {},
    errors: { lastName: { type: "maxLength" }, email: { type: "validate", message: "required" } },
  });
});

test("which e-mail addresses are possible", () => {
  const possible = ["a@b.ca", "first.last+tag@my-mail.example.org", "O'Neil_1@x.io"];
  const impossible = [
    "a..b@c.ca",
    ".a@c.ca",
    "a@c",
    "a@-c.ca",
    "a@c-.ca",
    "a@c.ca.",
    "a b@c.ca",
    " a@c.ca",
    "a@c.ca\n",
  ];
  // The filter keeps the order, so one comparison shows that all possible addresses pass and no
  // impossible one does.
  expect([...possible, ...impossible].filter(isValidEmail)).toEqual(possible);
});
