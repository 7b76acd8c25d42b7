import { expect, test } from "vitest";
import { getTaxYears } from "./getTaxYears";

const line = (uid: string, charged: number, service_date: string) => ({
  service: { charged, service_date, prescription: { patient: { uid, first_name: uid, last_name: null } } },
});
const invoice = {
  id: 1,
  document_url: "a.pdf",
  amount: 0,
  adjustment_amount: 0,
  paid: 0,
  refunded_amount: 0,
  credit_notes: [],
  created_at: "2026-01-03T10:00:00",
  type: "SERVICES" as const,
};
const manual = {
  ...invoice,
  document_url: "m.pdf",
  amount: 500,
  paid: 500,
  type: "MANUAL" as const,
  invoice_line_items: [],
};

test("services count in the year in which they were given, each document once", () => {
  const services = [line("ada", 100, "2025-12-30"), line("ada", 50, "2026-01-02"), line("ada", 25, "2025-12-31")];
  expect(getTaxYears([{ ...invoice, invoice_line_items: services }, manual], "ada", false)).toMatchObject([
    { year: 2026, rows: [{ name: "Ada", amount: 550 }], otherAmount: 0, total: 550, documents: ["a.pdf", "m.pdf"] },
    { year: 2025, rows: [{ name: "Ada", amount: 125 }], total: 125, documents: ["a.pdf"] },
  ]);
});

test.each([
  ["a family", "ada", true, [100, 50], 500],
  ["an account without dependants", "ada", false, [600, 50], 0],
  ["an account holder without medication", "eve", false, [100, 50], 500],
])("the rows of %s add up to the total", (_, accountUid, hasDependents, amounts, otherAmount) => {
  const services = [line("ada", 100, "2026-02-01"), line("bob", 50, "2026-02-01")];
  const [year] = getTaxYears([{ ...invoice, invoice_line_items: services }, manual], accountUid, hasDependents);
  expect(year).toMatchObject({ rows: amounts.map((amount) => ({ amount })), otherAmount, total: 650 });
});

test.each([
  ["nothing given back", { paid: 150 }, 0, 0],
  ["an overpayment", { paid: 151 }, 0, 0],
  ["an overpayment given back", { paid: 200, refunded_amount: 50 }, 0, 0],
  ["a cheaper bill and its difference given back", { paid: 150, refunded_amount: 50, adjustment_amount: -50 }, 0, 0],
  ["a credit that was given back", { paid: 150, refunded_amount: 50, credit_notes: [{ amount: 50 }] }, 0, 0],
  ["all of it given back and charged again", { paid: 300, refunded_amount: 150, adjustment_amount: 150 }, 0, 0],
  ["a favour", { paid: 150, refunded_amount: 20 }, 20, 0],
  ["more than the later year's part", { paid: 150, refunded_amount: 70 }, 50, 20],
  ["all of it, taxes included", { amount: 172, paid: 172, refunded_amount: 172 }, 50, 100],
])("of an invoice of two years with %s", (_, sums, later, earlier) => {
  const invoice_line_items = [line("ada", 100, "2025-12-30"), line("ada", 50, "2026-01-02")];
  const others = [line("bob", 1000, "2025-05-05"), line("bob", 1000, "2026-05-05")];
  const invoices = [
    { ...invoice, amount: 2000, paid: 2000, invoice_line_items: others },
    { ...invoice, amount: 150, ...sums, invoice_line_items },
  ];
  expect(getTaxYears(invoices, "ada", true)).toMatchObject([
    { year: 2026, refunded: later, total: 1050 - later },
    { year: 2025, refunded: earlier, total: 1100 - earlier },
  ]);
});
