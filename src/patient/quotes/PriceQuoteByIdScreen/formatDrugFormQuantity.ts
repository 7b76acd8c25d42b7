import type { TFunction } from "i18next";

const namedForms = ["tablet", "capsule", "spray", "aerosol", "cream", "powder", "solution"] as const;
/** The catalogue has many kinds of these: "TABLET, EXTENDED RELEASE". */
const familyForms = namedForms.slice(0, 4);

/** Writes how much of a drug that is: "30 tablets". A form that has no name of ours stays as the catalogue spells it. */
export function formatDrugFormQuantity(t: TFunction<"priceQuote">, quantity: number, form: string, language: string) {
  const spelling = form
    .normalize("NFD")
    .toLowerCase()
    .replace(/[\s-]/g, "_")
    .replace(/[^a-z0-9_]/g, "")
    .replace("comprime", "tablet");
  const name =
    familyForms.find((family) => spelling.includes(family)) ?? namedForms.find((other) => other === spelling);
  const qty = new Intl.NumberFormat(`${language}-CA`, { maximumFractionDigits: 1 }).format(quantity);

  if (!name) return quantity === 1 ? form : `${qty} ${form}`;
  return quantity === 1
    ? t(`priceQuoteById.drugForm.${name}.singular`)
    : t(`priceQuoteById.drugForm.${name}.plural`, { qty });
}
