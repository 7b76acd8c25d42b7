import type { NamedMedication } from "./getMedicationDisplay";

/** The number under which a medication's photo is found. That of a generic begins with one. */
export function getMedicationDin({ drug, drug_equivalence }: Pick<NamedMedication, "drug" | "drug_equivalence">) {
  return leadingDigits(drug?.number) ?? leadingDigits(drug_equivalence?.external_id);
}

function leadingDigits(text?: string | null) {
  return text?.match(/^\d+/)?.[0];
}
