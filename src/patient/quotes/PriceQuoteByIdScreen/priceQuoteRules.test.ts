/*
 * Checks the pure rules behind the quote page without rendering anything: amounts, order of lines,
 * wording of quantities and reading of a typed share. The wording is checked against the real
 * English texts, so changing those texts can fail these tests.
 */
import i18next from "i18next";
import { expect, test } from "vitest";
import englishTexts from "@/translations/en/priceQuote.json";
import { formatDrugFormQuantity } from "./formatDrugFormQuantity";
import { getQuoteAmounts } from "./getQuoteAmounts";
import { orderQuoteLines } from "./orderQuoteLines";
import { readPercent } from "./readPercent";

const resources = { en: { priceQuote: englishTexts } };
/**
 * Escaping is off so that values arrive in the texts unchanged; React does the escaping on the
 * page.
 */
const i18n = i18next.createInstance({ lng: "en", resources, interpolation: { escapeValue: false } });
// Has to finish before the translate function is taken and the tests run.
await i18n.init();
const t = i18n.getFixedT("en", "priceQuote") as unknown as Parameters<typeof formatDrugFormQuantity>[0];

// Half of 12,000 cents is 6,000, or 2,000 for each of 3 months. A missing duration counts as one
// month, so 900 cents less 10% stay at 810.
test.each([
  ["three months, half of it refunded", 12_000, 3, 50, { monthly: 4_000, monthlyToPay: 2_000, totalToPay: 6_000 }],
  ["everything refunded", 12_000, 3, 100, { monthly: 4_000, monthlyToPay: 0 }],
  ["no share given", 12_000, 3, undefined, { monthly: 4_000, monthlyToPay: 4_000 }],
  ["one month", 900, 1, undefined, { monthly: 900 }],
  ["no duration", 900, null, 10, { monthly: 900, monthlyToPay: 810 }],
])("amounts: %s", (_, total_amount, duration_in_months, percent, amounts) => {
  // Compares just the keys that a row lists; the remaining amounts are not checked.
  expect(getQuoteAmounts({ total_amount, duration_in_months }, percent)).toMatchObject(amounts);
});

test("a line without a price has no amounts", () => {
  expect(getQuoteAmounts({ total_amount: 0, duration_in_months: 3 }, 50)).toBeUndefined();
});

test("generics stand above their brand, or stay where they are without one", () => {
  const line = (id: number, is_generic_of_id: number | null = null) => ({ id, is_generic_of_id, name: `${id}` });
  const lines = orderQuoteLines([line(1), line(2), line(3, 2), line(4, 99), line(5, 2)]);
  expect(lines.map(({ item, genericOf, hasGeneric }) => [item.id, genericOf?.id, hasGeneric])).toEqual([
    [1, undefined, false],
    [3, 2, false],
    [5, 2, false],
    [2, undefined, true],
    [4, undefined, false],
  ]);
});

// Tablets are found anywhere in the spelling, accents or not, while an ointment has no name here
// and keeps its capitals. A quantity of exactly 1 drops the number.
test.each([
  [30, "TABLET", "30 tablets"],
  [1, "CAPSULE", "capsule"],
  [0, "Tablet, extended-release", "0 tablets"],
  [100 / 3, "TABLET", "33.3 tablets"],
  [10, "COMPRIME", "10 tablets"],
  [1, "Comprimé à croquer", "tablet"],
  [2, "OINTMENT", "2 OINTMENT"],
  [1, "OINTMENT", "OINTMENT"],
])("%s of %s reads %s", (quantity, form, text) => {
  expect(formatDrugFormQuantity(t, quantity, form, "en")).toBe(text);
});

// Number alone would read "0x10" as 16, so the pattern has to refuse it before the conversion.
test.each([
  ["", undefined],
  ["0", 0],
  ["80 %", 80],
  ["33,5", 33.5],
  ["100", 100],
  ["101", null],
  ["-1", null],
  ["half", null],
  ["0x10", null],
])("the share %j is read as %s", (text, percent) => {
  expect(readPercent(text)).toBe(percent);
});
