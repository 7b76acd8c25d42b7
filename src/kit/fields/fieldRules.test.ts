import { afterAll, beforeAll, describe, expect, test, vi } from "vitest";
import { maskAmount, readCents } from "./amountMask";
import { isValidEmail } from "./emailHelpers";
import { readDateOfBirth } from "./readDateOfBirth";
import { resolveCodes } from "./resolveCodes";
import { requiredRule, requiredTruthyRule } from "./validationRules";

test.each([
  ["12.345", "$12.34", 1234],
  ["$12", "$12", 1200],
  ["123456789", "$1234567", 123456700],
  ["-5", "$5", 500],
  ["007.5", "$7.5", 750],
  ["0.05", "$0.05", 5],
  ["12,5", "$12.5", 1250],
  ["1,234.50", "$1234.50", 123450],
  ["1,234", "$1234", 123400],
  ["$.", "$.", 0],
  ["$", "", 0],
  ["19.99", "$19.99", 1999],
])("an amount typed as %s shows %s and is %i cents", (typed, shown, cents) => {
  expect(maskAmount(typed)).toBe(shown);
  expect(readCents(shown)).toBe(cents);
});

test("an amount may be negative where that is allowed", () => {
  expect(maskAmount("-12.5", { allowNegative: true })).toBe("-$12.5");
  expect(readCents("-$12.5")).toBe(-1250);
  // What is left when somebody takes the last digit back, and then the mark.
  expect(maskAmount("-$", { allowNegative: true })).toBe("-");
  expect(maskAmount("", { allowNegative: true })).toBe("");
});

describe("a date of birth", () => {
  beforeAll(() => {
    vi.useFakeTimers({ now: new Date(2026, 3, 15, 9) });
  });
  afterAll(() => {
    vi.useRealTimers();
  });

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
  expect([...possible, ...impossible].filter(isValidEmail)).toEqual(possible);
});
