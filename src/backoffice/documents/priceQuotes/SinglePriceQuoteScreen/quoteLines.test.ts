/*
 * Runs the functions behind a quote's draft on plain records, without rendering anything or asking
 * a back end. Stored records go through readDraft, are changed as staff would change them, and
 * then go to followQuote, getQuoteChanges or findSendObstacle. The fixtures saved, begun, seen and
 * unsaved are shared between tests, so a changed default there shifts expected ids, prices and
 * conflicts further down.
 */
import { expect, test } from "vitest";
import { findSendObstacle } from "./findSendObstacle";
import { followQuote, isSameDraft } from "./followQuote";
import { getQuoteChanges } from "./getQuoteChanges";
import { priceOptionsFromHistory } from "./priceOptionsFromHistory";
import {
  changeDuration,
  createLine,
  type PriceQuote,
  type QuoteLine,
  quoteItemsToLineItems,
  readDraft,
  removeLine,
} from "./quoteLines";

// As the data library gives records.
const mark = { __typename: "price_quote_line_item" };
/**
 * Product number, name and price follow from the id, so saved(2) has din "02" and costs 2000. The
 * given values come last and win over these defaults.
 */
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
  note: "",
  line_items: [saved(1), saved(2), saved(3, { is_generic_of_id: 1 }), saved(4, { deleted_at: "2027-01-01" })],
};

test("generics stand below their brand, and for themselves once it is removed", () => {
  const before = readDraft(quote);
  expect(before.lines.map(({ id }) => id)).toEqual([1, 3, 2]);

  const [brand, generic, other] = before.lines;
  // Same drug and quantity as the stored generic, but without an id. The generic still has its old
  // price of 3000, which nobody entered now, so 2900 is the price kept for "03".
  const again = createLine({ din: "03", quantity: 90, total_amount: 2900 });
  const lines = removeLine([brand!, generic!, { ...other!, total_amount: 2100 }, again], brand!);
  const { lineUpdates, drugPrices } = getQuoteChanges(7, before, { note: null, lines });
  expect(lineUpdates).toMatchObject([
    { where: { id: { _eq: 1 } }, _set: { deleted_at: "now()" } },
    { where: { id: { _eq: 3 } }, _set: { is_generic_of_id: null } },
    { where: { id: { _eq: 2 } }, _set: { total_amount: 2100 } },
  ]);
  // The key is dropped by findLineUpdate and the type name by readLine; neither may reach the
  // update.
  for (const own of ["key", "__typename"]) expect(lineUpdates[0]?._set).not.toHaveProperty(own);
  // Another quote may have a newer price than the one that nobody has touched.
  expect(drugPrices).toMatchObject([
    { din: "02", private_insurer_total_cost: 2100 },
    { din: "03", private_insurer_total_cost: 2900 },
  ]);
  // Removing a stored line goes by its key and id, so a new line that has neither stays as it is.
  expect(removeLine([{ key: "new" }], brand!)).toHaveLength(1);
});

const seen = { status: "PENDING" as const, updated_at: "2027-01-02T03:00:00" };
/**
 * The quote as it stood when the edit began. Its fields from seen let it serve as the stored quote
 * too.
 */
const begun = { ...seen, note: null, line_items: [saved(1), saved(2)] };
const price = (id: number, total_amount: number) => saved(id, { total_amount });
/**
 * Without an id, this line exists only in the draft until a save has stored it.
 */
const unsaved = createLine({ din: "09", name: "Drug 9", quantity: 30 });

test.each<
  [string, line_items: PriceQuote["line_items"], lines: [id: number | undefined, amount?: number][], conflicts: number]
>([
  ["nobody else", [price(1, 1000), price(2, 2000)], [[1, 5], [2, 2000], [undefined]], 0],
  ["another line", [price(1, 1000), price(2, 7)], [[1, 5], [2, 7], [undefined]], 0],
  ["the same line", [price(1, 7), price(2, 2000)], [[1, 5], [2, 2000], [undefined]], 1],
  ["the same line in the same way", [price(1, 5), price(2, 2000)], [[1, 5], [2, 2000], [undefined]], 0],
  [
    "the line by removing it",
    [saved(1, { deleted_at: "2027-01-01" }), price(2, 2000)],
    [[undefined, 5], [2, 2000], [undefined]],
    1,
  ],
  [
    "the new line: its answer got lost",
    [price(1, 1000), price(2, 2000), { ...saved(3), ...unsaved, id: 3, duration_in_months: null, total_amount: null }],
    [[1, 5], [2, 2000], [3]],
    0,
  ],
])("what is typed stays when the quote was changed by %s", (_, line_items, lines, conflicts) => {
  const before = readDraft(begun);
  const [first, second] = before.lines;
  const now = { note: "Mine", lines: [{ ...first!, total_amount: 5 }, second!, unsaved] };
  const followed = followQuote({ ...begun, line_items }, { seen, before, now });
  // An amount of null and a missing one count as the same here, and the expected pairs are filled
  // up to two entries because arrays of different lengths aren't equal.
  expect(followed.now.lines.map(({ id, total_amount }) => [id, total_amount ?? undefined])).toEqual(
    lines.map(([id, amount]) => [id, amount]),
  );
  // The stored note is still the one the edit began with, so it adds no conflict.
  expect(followed.now.note).toBe("Mine");
  expect(followed.conflicts).toHaveLength(conflicts);
});

test("whoever starts a quote second gets the lines of the first", () => {
  const before = readDraft({ note: null, line_items: [] });
  const now = { note: null, lines: [createLine({ din: "01" })] };
  const followed = followQuote(begun, { seen, before, now });
  expect(followed.isBegunByOthers).toBe(true);
  // The lines of the first replace those of the second in both before and now, so nothing is left
  // to save.
  expect(isSameDraft(followed.before, followed.now)).toBe(true);

  // The lines of the first may still be on their way, or have failed: then the second may try again.
  const written = { ...begun, line_items: [], status: "IN_PROGRESS" as const, updated_at: "2027-01-02T03:00:01" };
  // No line is stored yet, but the status has left PENDING, which is enough to tell that somebody
  // has begun.
  const early = followQuote(written, { seen, before, now });
  expect(early).toMatchObject({ now, isBegunByOthers: true });
  // The first result has taken over the newer status and time as seen. Following the same quote
  // again finds no further save.
  expect(followQuote(written, early).isBegunByOthers).toBe(false);
  // While the quote is still PENDING a later updated_at alone doesn't count as a save.
  expect(followQuote({ ...written, status: "PENDING" }, { seen, before, now }).isBegunByOthers).toBe(false);
});

test("a quote is sent once it is saved, and each line has a drug and a price", () => {
  const lines = [createLine({ name: "Atorvastatin 10 mg", strength: "10 mg", total_amount: 900 })];
  // The line under test comes second, after a complete one, so its number is 2: numbers count from
  // 1.
  const find = (line: Partial<QuoteLine>) =>
    findSendObstacle({ note: null, lines: [...lines, createLine(line)] }, false);
  expect(findSendObstacle({ note: null, lines }, false)).toBeUndefined();
  expect(findSendObstacle({ note: null, lines }, true)).toMatchObject({ reason: "unsaved" });
  expect(findSendObstacle({ note: null, lines: [] }, false)).toMatchObject({ reason: "withoutLines" });
  expect(find({ total_amount: 900 })).toMatchObject({ reason: "withoutDrug", number: 2 });
  // The name already holds the strength, which must not appear twice.
  expect(find({ ...lines[0], total_amount: null })).toEqual({
    reason: "withoutPrice",
    number: 2,
    name: "Atorvastatin 10 mg",
  });
});

test("one price is kept for each drug and quantity, of lines that stay and are complete", () => {
  const line = (total_amount: number | null, values: Partial<QuoteLine> = {}): QuoteLine => ({
    key: String(total_amount),
    din: "0224",
    quantity: 30,
    total_amount,
    ...values,
  });
  // Of these, 900 is on a removed line, 1100 repeats the drug and quantity of 1000, and the last
  // three lack a quantity, a drug number or a price. That leaves 1000 for 30 and 1200 for 60.
  const lines = [
    line(900, { id: 1, deleted_at: "now()" }),
    line(1000),
    line(1100),
    line(1200, { quantity: 60 }),
    line(1300, { quantity: null }),
    line(1400, { din: "" }),
    line(null, { din: "0333" }),
  ];
  // The draft began without lines, so every price counts as entered now.
  const { drugPrices } = getQuoteChanges(7, { note: null, lines: [] }, { note: null, lines });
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
  // Only whole digits with spaces around them are read as a quantity: " 30 " gives 30, while "one
  // box" and "2.5" give none.
  expect(lines.map(({ quantity }) => quantity)).toEqual([30, undefined, undefined]);
  expect(quoteItemsToLineItems(null)).toEqual([]);
});

// Each row gives a line, its new duration, and the quantity and amount expected then. With 30
// asked a month, 90 for 3 months becomes 30 for 1, and the old amount goes. A duration of 0 or
// none counts as one month. A quantity of 100 isn't 30 times 1, so it is taken as typed by staff
// and stays with its amount.
test.each<[string, line: Partial<QuoteLine>, months: number, quantity: number, amount: number | null]>([
  ["30 a month", { quantity: 30 }, 3, 90, null],
  ["30 a month, without a duration", { quantity: 30 }, 0, 30, null],
  ["a priced quarter", { duration_in_months: 3, quantity: 90, total_amount: 4500 }, 1, 30, null],
  ["a priced quarter, once more", { duration_in_months: 3, quantity: 90, total_amount: 4500 }, 3, 90, 4500],
  ["a month instead of none", { duration_in_months: 0, quantity: 30, total_amount: 1500 }, 1, 30, 1500],
  ["what staff have typed", { duration_in_months: 1, quantity: 100, total_amount: 5000 }, 2, 100, 5000],
  ["another drug", { din: "0333", quantity: 30, total_amount: 5000 }, 2, 30, 5000],
])("the quantity and amount of a line follow its duration: %s", (_, values, months, quantity, total_amount) => {
  // The null comes before the values, so rows without an amount compare as null and not as
  // undefined.
  const line = createLine({ din: "0224", total_amount: null, ...values });
  const asked = [
    { drug: { label: "A cream", value: "A cream" }, quantity_per_month: "100" },
    { drug: { label: "Lipitor", value: { number: "0224" } }, quantity_per_month: "30" },
  ];
  // changeDuration returns only what changes, so the result is laid over the line.
  expect({ ...line, ...changeDuration(line, months, asked) }).toMatchObject({
    duration_in_months: months,
    quantity,
    total_amount,
  });
});

test("a drug that staff have found for somebody's own words is quoted for all months", () => {
  // The drug is a plain string without a number, so no item matches the line's din and the items
  // without a number are used instead: 30 for one month becomes 60 for two.
  const asked = [{ drug: { label: "Lipitor", value: "Lipitor" }, quantity_per_month: "30" }];
  const line = createLine({ din: "0224", quantity: 30 });
  expect(changeDuration(line, 2, asked)).toMatchObject({ quantity: 60 });
});

test("amounts quoted before are offered once each, the latest first", () => {
  const entered = (total_amount: number, created_at: string) => ({ total_amount, created_at });
  // The entries are given out of order: 500 comes first because of its entry on the 4th, and its
  // older one only adds to the count.
  expect(
    priceOptionsFromHistory([entered(500, "2027-01-02"), entered(700, "2027-01-03"), entered(500, "2027-01-04")]),
  ).toEqual([
    { amount: 500, count: 2, lastEntered: "2027-01-04" },
    { amount: 700, count: 1, lastEntered: "2027-01-03" },
  ]);
});
