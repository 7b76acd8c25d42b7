import { expect, test } from "vitest";
import { getTaxYears } from "./getTaxYears";

const line = (uid: string, charged: number, service_date: string) => ({
  service: { charged, service_date, prescription: { patient: { uid, first_name: uid, last_name: null } } },
});
const invoice = {
  id: 1,
  document_url: "a.pdf",
  amount: 0,
  created_at: "2026-01-03T10:00:00",
  type: "SERVICES" as const,
};
const manual = { ...invoice, document_url: "m.pdf", amount: 500, type: "MANUAL" as const, invoice_line_items: [] };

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
