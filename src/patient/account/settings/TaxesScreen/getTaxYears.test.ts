/*
 * Checks how `getTaxYears` spreads invoices over years, people, adjustments and refunds. `bill`
 * builds a consistent paid invoice from a few lines, and each case overrides only what it is
 * about. `toMatchObject` compares just the fields that are named, but the lists of years and rows
 * must also agree in length and order.
 */
import { expect, test } from "vitest";
import { getTaxYears } from "./getTaxYears";

type Invoice = Parameters<typeof getTaxYears>[0][number];
/** A fill with what was billed for it. */
type Line = [uid: string, toPay: number, day: string | null, gst?: number, qst?: number];

/**
 * The creation date matters: manual invoices and fills without a service date are counted in 2026
 * because of it.
 */
const nothing = { adjustment_amount: 0, refunded_amount: 0, credit_notes: [], created_at: "2026-01-03T10:00:00" };

/** Paid to the cent, unless told otherwise. */
function bill(lines: Line[], changes: Partial<Invoice> = {}): Invoice {
  // Includes taxes, as the billed lines do, so that nothing is left over as an adjustment unless a
  // case asks for one.
  const amount = lines.reduce((sum, [, toPay, , gst = 0, qst = 0]) => sum + toPay + gst + qst, 0);
  const prices = { totalPrice: 0, insuredAmount: 0, professionalFees: 0, deductible: 0, copay: 0 };
  // `service_id` is the line's index, and so is the id of the service further down. `listBilled`
  // joins the two by it; without a match, an amount would lose its patient and its service date.
  const line_items = lines.map(([, toPay, , gst = 0, qst = 0], index) => {
    return {
      drug_name: "",
      drug_strength: "",
      din: "",
      quantity: 1,
      service_id: `${index}`,
      ...prices,
      toPay,
      gst,
      qst,
    };
  });
  // `changes` is spread last and wins over everything above it, `paid` included. An adjustment
  // raises or lowers `paid` by itself, but a credit note does not: that case also needs a
  // `refunded_amount`.
  return {
    ...nothing,
    id: 1,
    type: "SERVICES",
    document_url: "a.pdf",
    amount,
    paid: amount + (changes.adjustment_amount ?? 0),
    details: { version: "v1", patients: [{ first_name: "", last_name: "", total: amount, line_items }] },
    invoice_line_items: lines.map(([uid, charged, service_date, gst = 0, qst = 0], index) => {
      const patient = { uid, first_name: uid, last_name: null };
      return { service: { id: `${index}`, charged, gst, qst, service_date, prescription: { patient } } };
    }),
    ...changes,
  };
}

const manual = { ...bill([]), type: "MANUAL" as const, document_url: "m.pdf", amount: 500, paid: 500, details: null };
const family: Line[] = [
  ["ada", 1785, "2026-02-01"],
  ["bob", 2295, "2026-02-01"],
];

test("services count in the year in which they were given, each document once", () => {
  const services = bill([
    ["ada", 100, "2025-12-30"],
    ["ada", 50, "2026-01-02"],
    ["ada", 25, "2025-12-31"],
    ["ada", 5, null],
  ]);
  // 2026 holds 50, the undated 5 and the manual 500, which goes to Ada's row as there are no
  // dependants: 555. 2025 holds 100 + 25. The bill has fills in both years, so its document is
  // listed in both.
  expect(getTaxYears([services, manual], "ada", false)).toMatchObject([
    { year: 2026, rows: [{ name: "Ada", amount: 555 }], otherAmount: 0, total: 555, documents: ["a.pdf", "m.pdf"] },
    { year: 2025, rows: [{ name: "Ada", amount: 125 }], total: 125, documents: ["a.pdf"] },
  ]);
});

// The manual 500 joins the holder's row only without dependants: 1785 + 500 = 2285. Eve has no row
// that could take it, so it stays in `otherAmount`.
test.each([
  ["a family", "ada", true, [1785, 2295], 500],
  ["an account without dependants", "ada", false, [2285, 2295], 0],
  ["an account holder without medication", "eve", false, [1785, 2295], 500],
])("the rows of %s add up to the total", (_, accountUid, hasDependents, amounts, otherAmount) => {
  const [year] = getTaxYears([bill(family), manual], accountUid, hasDependents);
  expect(year).toMatchObject({ rows: amounts.map((amount) => ({ amount })), otherAmount, total: 4580 });
});

/**
 * Only the current price of the services differs here. The invoice's own record still says 1785
 * and 2295, and that is what must be counted.
 */
const dearer = bill(family).invoice_line_items.map(({ service }) => ({ service: { ...service!, charged: 5000 } }));

// What is due is the amount plus the adjustment, less credit notes; what is kept is `paid` less
// refunds. Only a shortfall counts as refunded. For the wrong card, 8160 is due and 4080 kept,
// hence -4080. The overpaid bill keeps 4580 of 4080 due, and the surplus is ignored.
test.each<[string, Invoice, people: number[], adjusted: number, refunded: number, total: number]>([
  ["with taxes", bill([["ada", 14_945, "2026-02-01", 634, 1265]]), [16_844], 0, 0, 16_844],
  ["lowered", bill(family, { adjustment_amount: -2000 }), [1785, 2295], -2000, 0, 2080],
  ["credited", bill(family, { credit_notes: [{ amount: 500 }], refunded_amount: 500 }), [1785, 2295], -500, 0, 3580],
  ["overpaid", bill(family, { paid: 4580 }), [1785, 2295], 0, 0, 4080],
  ["overpaid, and that given back", bill(family, { paid: 4580, refunded_amount: 500 }), [1785, 2295], 0, 0, 4080],
  ["with a favour", bill(family, { refunded_amount: 1000 }), [1785, 2295], 0, -1000, 3080],
  [
    "paid by the wrong card, given back and charged again",
    bill(family, { adjustment_amount: 4080, refunded_amount: 4080 }),
    [1785, 2295],
    4080,
    -4080,
    4080,
  ],
  ["whose fills cost more since", bill(family, { invoice_line_items: dearer }), [1785, 2295], 0, 0, 4080],
  ["without a record", bill(family, { details: null }), [1785, 2295], 0, 0, 4080],
  ["for nothing but an adjustment", bill([], { adjustment_amount: 1500 }), [], 1500, 0, 1500],
])("of a bill %s the year names what was billed, paid and kept", (_, invoice, people, adjusted, refunded, total) => {
  const years = getTaxYears([invoice], "ada", true);
  expect(years).toMatchObject([{ rows: people.map((amount) => ({ amount })), adjusted, refunded, total }]);
});

test("a bill by hand is nobody's, and its adjustment has its own line", () => {
  const lowered = { ...manual, amount: 1200, adjustment_amount: -200, paid: 1000 };
  expect(getTaxYears([lowered], "ada", true)).toMatchObject([
    { rows: [], otherAmount: 1200, adjusted: -200, total: 1000 },
  ]);
});

// The bill has 5000 in 2026 and 10,000 in 2025. A reduction of 7000 takes 2026 down to zero and
// the remaining 2000 from 2025. With both changes, the adjustment leaves 3000 in 2026, so a favour
// of 4000 takes 3000 there and 1000 from 2025.
test.each([
  ["a reduction", { adjustment_amount: -7000 }, { adjusted: -5000, total: 0 }, { adjusted: -2000, total: 8000 }],
  ["an addition", { adjustment_amount: 7000 }, { adjusted: 7000, total: 12_000 }, { adjusted: 0, total: 10_000 }],
  ["a favour", { refunded_amount: 7000 }, { refunded: -5000, total: 0 }, { refunded: -2000, total: 8000 }],
  [
    "a reduction and a favour",
    { adjustment_amount: -2000, refunded_amount: 4000 },
    { adjusted: -2000, refunded: -3000, total: 0 },
    { adjusted: 0, refunded: -1000, total: 9000 },
  ],
])("of a bill with fills of two years %s changes the later one first", (_, changes, later, earlier) => {
  const lines: Line[] = [
    ["ada", 10_000, "2025-12-30"],
    ["ada", 5000, "2026-01-02"],
  ];
  // A second bill with 100 in each year. Its money must stay untouched when the first bill's year
  // is used up, which is why 100 is added to both expected totals.
  const others = bill([
    ["bob", 100, "2025-05-05"],
    ["bob", 100, "2026-05-05"],
  ]);
  const years = getTaxYears([bill(lines, changes), others], "ada", true);
  expect(years).toMatchObject([
    { year: 2026, ...later, total: later.total + 100 },
    { year: 2025, ...earlier, total: earlier.total + 100 },
  ]);
});
