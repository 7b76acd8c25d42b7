/*
 * Checks validatePriceQuoteForm case by case. Each row of the table gives a title, the fields to
 * change in a complete form and the errors expected. toEqual fails on an additional error as well
 * as on a missing one.
 */
import { expect, test } from "vitest";
import type { PriceQuoteFormValues, QuoteItem } from "./priceQuoteFormValues";
import { validatePriceQuoteForm } from "./validatePriceQuoteForm";

const item: QuoteItem = { drug: { label: "Lipitor", value: "Lipitor", __isNew__: true }, quantity_per_month: "60" };
/**
 * Valid as it stands, so an error found in a row comes from that row's changes.
 */
const complete: PriceQuoteFormValues = {
  private_insurance: null,
  email: "mia@example.com",
  has_accepted_terms_and_conditions: true,
  quote_items: [item],
};
const ofQuantity = (quantity_per_month: string | null) => ({ quote_items: [item, { ...item, quantity_per_month }] });
const noQuantity = { "quote_items.1.quantity_per_month": "required" };

test.each<[string, Partial<PriceQuoteFormValues>, Record<string, string>]>([
  ["a complete request without an answer on insurance", {}, {}],
  ["words for a quantity", ofQuantity("one box"), {}],
  ["no quantity", ofQuantity(null), noQuantity],
  ["a quantity of blanks", ofQuantity("  "), noQuantity],
  ["a quantity of 0", ofQuantity("0"), noQuantity],
  ["a quantity below 0", ofQuantity("-2"), noQuantity],
  ["a quantity of 0 with a decimal comma", ofQuantity("0,0"), noQuantity],
  ["a quantity below 0 with a decimal comma", ofQuantity("-1,5"), noQuantity],
  ["a line without a drug", { quote_items: [{ ...item, drug: null }] }, { "quote_items.0.drug": "required" }],
  ["an address of blanks", { email: "  " }, { email: "required" }],
  ["an address without a dot in its domain", { email: "mia@example" }, { email: "invalid" }],
  [
    "terms that are not accepted",
    { has_accepted_terms_and_conditions: false },
    { has_accepted_terms_and_conditions: "required" },
  ],
  ["an empty form of somebody without private insurance", { private_insurance: "no", email: "", quote_items: [] }, {}],
])("%s", (_, changes, errors) => {
  // The spread is shallow: a row that gives quote_items replaces the whole list and doesn't add to
  // it.
  expect(validatePriceQuoteForm({ ...complete, ...changes })).toEqual(errors);
});
