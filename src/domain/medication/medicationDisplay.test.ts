/*
 * Checks how getMedicationDisplay names a medication in both languages and when it lets patients
 * see one. Each table row gives only the fields that matter to its case, and the test adds the id.
 */
import { expect, test } from "vitest";
import { getMedicationDisplay, type NamedMedication } from "./getMedicationDisplay";

const number = "02200017";
const generic = { simple_generic_name_en: "Metformin", simple_generic_name_fr: "Metformine", strength: "850 mg" };

// Columns are the title, the medication, the English name and the French name. The moved product
// shows that the drug wins over the generic: the generic's "850 mg" is not added to "Glucavel".
test.each<[string, Partial<NamedMedication>, string, string]>([
  [
    "a product with its strength in the name",
    { drug: { number, name: "Lipanor 10 mg", strength: "10 mg" } },
    "Lipanor 10 mg",
    "Lipanor 10 mg",
  ],
  ["a product named in one language", { drug: { number, name_fr: "Sirop" } }, "Sirop", "Sirop"],
  ["a generic", { drug_equivalence: generic }, "Metformin 850 mg", "Metformine 850 mg"],
  [
    "a generic named in one language",
    { drug_equivalence: { ...generic, simple_generic_name_fr: null } },
    "Metformin 850 mg",
    "Metformin 850 mg",
  ],
  [
    "a product that was moved to a generic",
    { drug: { number, name_en: "Glucavel", name_fr: "Glucavelle" }, drug_equivalence: generic },
    "Glucavel",
    "Glucavelle",
  ],
])("%s", (_, medication, english, french) => {
  const { getNameWithStrength } = getMedicationDisplay({ id: 1, ...medication });
  expect([getNameWithStrength("en"), getNameWithStrength("fr")]).toEqual([english, french]);
});

test("what has no name at all cannot be shown", () => {
  // Building the display works without a name; it is the call to getName that throws.
  const display = getMedicationDisplay({ id: 1, drug_equivalence: {} });
  expect(() => display.getName("en")).toThrow("Drug equivalence without name");
});

// Months count from 0, so 9 is October. The first two rows stand an hour apart, on either side of
// local midnight on 7 October 2021.
test.each<[string, Partial<NamedMedication>, boolean]>([
  ["old", { created_at: new Date(2021, 9, 6, 23).toISOString() }, true],
  ["newer", { created_at: new Date(2021, 9, 7).toISOString() }, false],
  ["newer, ordered", { created_at: "2024-01-01T00:00:00Z", order_line_items: [{}] }, true],
  ["newer, verified", { verified_prescriptions_aggregate: { aggregate: { count: 1 } } }, true],
])("whether patients see medication that is %s", (_, medication, isClientVisible) => {
  // The drug has no name, which does no harm because visibility does not ask for it.
  expect(getMedicationDisplay({ id: 1, drug: { number }, ...medication }).isClientVisible).toBe(isClientVisible);
});
