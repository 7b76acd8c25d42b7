/** A record without a drug has no name to show: its product has left the catalogue. */
export function hasProduct({ drug, drug_equivalence }: { drug: object | null; drug_equivalence: object | null }) {
  return Boolean(drug || drug_equivalence);
}
