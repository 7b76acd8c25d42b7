import { expect, test } from "vitest";
import { priceOptionsFromHistory } from "./priceOptionsFromHistory";
import {
  adoptStoredLines,
  getQuoteChanges,
  type PriceQuote,
  type QuoteLine,
  quoteItemsToLineItems,
  readDraft,
  removeLine,
} from "./quoteLines";

// As the data library gives records.
const mark = { __typename: "price_quote_line_item" };
const saved = (
  id: number,
  values: Partial<PriceQuote["line_items"][number]> = {},
): PriceQuote["line_items"][number] => ({
  ...mark,
  id,
  drug_id: null,
  is_generic_of_id: null,
  din: `0${id}`,
  name: `Drug ${id}`,
  strength: null,
  ingredient: null,
  form: null,
  duration_in_months: 3,
  quantity: 90,
  total_amount: 1000 * id,
  deleted_at: null,
  ...values,
});
const quote = {
  id: 7,
  status: "PENDING" as const,
  note: "",
  line_items: [saved(1), saved(2), saved(3, { is_generic_of_id: 1 }), saved(4, { deleted_at: "2027-01-01" })],
};

test("generics stand below their brand, and for themselves once it is removed", () => {
  const before = readDraft(quote);
  expect(before.lines.map(({ id }) => id)).toEqual([1, 3, 2]);

  const lines = removeLine(before.lines, before.lines[0]!);
  const { lineItems, priceQuote, drugPrices } = getQuoteChanges(quote, before, { note: "Hi", lines });
  expect(priceQuote).toEqual({ note: "Hi", status: "IN_PROGRESS" });
  expect(lineItems).toEqual([
    expect.objectContaining({ id: 1, price_quote_id: 7, deleted_at: "now()" }),
    expect.objectContaining({ id: 3, price_quote_id: 7, is_generic_of_id: null }),
  ]);
  for (const own of ["key", "__typename"]) expect(lineItems[0]).not.toHaveProperty(own);
  expect(drugPrices).toEqual([expect.objectContaining({ din: "03" }), expect.objectContaining({ din: "02" })]);
  expect(removeLine([{ key: "new" }], before.lines[0]!)).toHaveLength(1);
});

test("new lines that are stored already, as after a save whose answer got lost, are not stored again", () => {
  const before = readDraft({ note: null, line_items: [saved(1)] });
  const { id: _, ...stored } = saved(2);
  const lines = [...before.lines, { ...stored, key: "new" }, { key: "other", din: "03" }];
  const { lines: adopted } = adoptStoredLines(quote, { before, now: { note: null, lines } });
  expect(adopted.map(({ id }) => id)).toEqual([1, 2, undefined]);
});

test("one price is kept for each drug and quantity, of lines that stay and are complete", () => {
  const line = (total_amount: number | null, values: Partial<QuoteLine> = {}): QuoteLine => ({
    key: String(total_amount),
    din: "0224",
    quantity: 30,
    total_amount,
    ...values,
  });
  const lines = [
    line(900, { id: 1, deleted_at: "now()" }),
    line(1000),
    line(1100),
    line(1200, { quantity: 60 }),
    line(1300, { quantity: null }),
    line(1400, { din: "" }),
    line(null, { din: "0333" }),
  ];
  const { drugPrices, priceQuote } = getQuoteChanges(
    { id: 7, status: "SENT" },
    { note: null, lines: [] },
    { note: null, lines },
  );
  expect(priceQuote).toEqual({ status: "SENT" });
  expect(drugPrices).toMatchObject([
    { din: "0224", quantity: 30, private_insurer_total_cost: 1000, service_period_in_months: -1 },
    { din: "0224", quantity: 60, private_insurer_total_cost: 1200 },
  ]);
});

test("a quote begins with what was asked for, however it was typed", () => {
  const lipitor = { id: 5, number: "0224", name: "Lipitor 10 mg", strength: "10 mg", form: "TABLET" };
  const lines = quoteItemsToLineItems([
    { drug: { label: "Lipitor", value: lipitor }, quantity_per_month: " 30 " },
    { drug: { label: "Some cream", value: "Some cream" }, quantity_per_month: "one box" },
    { drug: null, quantity_per_month: "2.5" },
  ]);
  expect(lines).toMatchObject([
    { drug_id: 5, din: "0224", name: "Lipitor 10 mg", ingredient: "", quantity: 30 },
    { din: "", name: "Some cream" },
    { din: "", name: "" },
  ]);
  expect(lines.map(({ quantity }) => quantity)).toEqual([30, undefined, undefined]);
  expect(quoteItemsToLineItems(null)).toEqual([]);
});

test("amounts quoted before are offered once each, the latest first", () => {
  const entered = (total_amount: number, created_at: string) => ({ total_amount, created_at });
  expect(
    priceOptionsFromHistory([entered(500, "2027-01-02"), entered(700, "2027-01-03"), entered(500, "2027-01-04")]),
  ).toEqual([
    { amount: 500, count: 2, lastEntered: "2027-01-04" },
    { amount: 700, count: 1, lastEntered: "2027-01-03" },
  ]);
});
