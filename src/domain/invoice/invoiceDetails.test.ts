/*
 * Pins down which stored invoice records are accepted and what parsing does to them, and which
 * patient languages may become an invoice's. The cases are built from one valid record by small
 * changes, so a refusal can be traced to the change alone.
 */
import { expect, test } from "vitest";
import { invoiceDetailsSchema } from "./invoiceDetailsSchema";
import { toInvoiceLanguage } from "./toInvoiceLanguage";

const line = {
  drug_name: "Solavit",
  drug_strength: "",
  quantity: 90,
  din: "02279500",
  service_id: "s1",
  totalPrice: 5580,
  insuredAmount: 0,
  professionalFees: 0,
  deductible: 0,
  copay: 0,
  toPay: 5580,
};
const patient = { first_name: "Camille", last_name: "Bouchard", total: 5580, line_items: [line] };
const details = { version: "v1", patients: [patient] };
/**
 * Spreading is shallow: a line_items given here replaces the whole list, which withLine uses to
 * put in one changed line.
 */
const withPatient = (changes: object) => ({ ...details, patients: [{ ...patient, ...changes }] });
const withLine = (changes: object) => withPatient({ line_items: [{ ...line, ...changes }] });

test("a record reads back with its taxes filled in and without what nobody knows", () => {
  // An extra key x sits at three levels, on record, patient and line, and has to disappear from
  // each. The null drugPrice has to stay, as the schema allows null for that price.
  const source = { ...withPatient({ x: 1, line_items: [{ ...line, x: 1, drugPrice: null }] }), x: 1 };
  const taxes = { gst: 0, qst: 0 };
  expect(invoiceDetailsSchema.parse(source)).toStrictEqual({
    version: "v1",
    patients: [{ ...patient, ...taxes, line_items: [{ ...line, ...taxes, drugPrice: null }] }],
  });
});

// A missing tax becomes 0, but null is refused, because a default replaces undefined only.
test.each([
  ["no patients", { ...details, patients: [] }, true],
  ["no lines", withPatient({ line_items: [] }), true],
  ["another version", { ...details, version: "v2" }, false],
  ["no version", { patients: [] }, false],
  ["a language nobody prints in", { ...details, language: "es" }, false],
  ["a tax of null", withPatient({ gst: null }), false],
  ["a telephone number of null", withPatient({ phone_number: null }), false],
  ["a price of null", withLine({ totalPrice: null }), false],
  ["a price in text", withLine({ totalPrice: "5580" }), false],
  ["a line without its service", withLine({ service_id: undefined }), false],
])("a record with %s", (_, record, isValid) => {
  expect(invoiceDetailsSchema.safeParse(record).success).toBe(isValid);
});

test("only a language we print in becomes an invoice's", () => {
  expect(toInvoiceLanguage("en")).toBe("en");
  // The match is exact, so even capitals are refused instead of falling back to some language.
  for (const other of ["EN", "es", "", null]) {
    expect(() => toInvoiceLanguage(other)).toThrow(`Invalid patient preferred language ${other}`);
  }
});
