import type { Language } from "@/core/translation/language";
import { capitalize } from "@/core/utilities/capitalize";
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getNameWithoutStrength, getNameWithStrength } from "./getNameWithStrength";

type Text = string | null;

interface CountedRows {
  aggregate?: { count: number } | null;
}

/** What names a medication: a specific product, a generic one, or both once the one was moved to the other. */
export interface NamedMedication {
  id: number;
  created_at?: string;
  drug?: {
    number: string;
    form?: Text;
    name?: Text;
    name_en?: Text;
    name_fr?: Text;
    strength?: Text;
    strength_en?: Text;
    strength_fr?: Text;
    drug_form?: { name_en?: Text; name_fr?: Text } | null;
  } | null;
  drug_equivalence?: {
    form?: Text;
    strength?: Text;
    simple_generic_name_en?: Text;
    simple_generic_name_fr?: Text;
    external_id?: Text;
  } | null;
  order_line_items?: readonly unknown[];
  prescriptions_aggregate?: CountedRows;
  verified_prescriptions_aggregate?: CountedRows;
}

/** From this day on, patients see only medication that a pharmacist has verified or an order has held. */
const firstDayOfVerification = new Date(2021, 9, 7);

/** How both faces name a medication. */
export function getMedicationDisplay(medication: NamedMedication) {
  const { id, drug, drug_equivalence } = medication;
  const product = drug ?? drug_equivalence ?? fail();
  const strength = product.strength ?? undefined;
  const hasVerifiedPrescription = countOf(medication.verified_prescriptions_aggregate) > 0;

  const getName = (language: Language) => {
    const name = drug
      ? drug[`name_${language}`] || drug.name || drug[`name_${otherLanguage[language]}`] || fail("Drug without name")
      : drug_equivalence?.[`simple_generic_name_${language}`] ||
        drug_equivalence?.[`simple_generic_name_${otherLanguage[language]}`] ||
        fail("Drug equivalence without name");
    return getNameWithoutStrength({ name, strength });
  };

  return {
    id,
    /** The code that picks the picture of the dosage form. */
    form: product.form ?? undefined,
    strength,
    /** The DIN of the specific product. */
    number: drug?.number,
    isSpecificMigratedToGeneric: Boolean(drug && drug_equivalence),
    hasPrescription: countOf(medication.prescriptions_aggregate) > 0,
    hasVerifiedPrescription,
    isClientVisible:
      parseServerDate(medication.created_at ?? "") < firstDayOfVerification ||
      hasVerifiedPrescription ||
      Boolean(medication.order_line_items?.length),
    getName,
    getNameWithStrength: (language: Language) => getNameWithStrength({ name: getName(language), strength }),
    getStrength: (language: Language) => drug?.[`strength_${language}`] ?? strength,
    getForm: (language: Language) =>
      drug?.drug_form ? (capitalize(drug.drug_form[`name_${language}`]?.toLowerCase()) ?? "") : null,
  };
}

const otherLanguage = { en: "fr", fr: "en" } as const;

function countOf(rows?: CountedRows) {
  return rows?.aggregate?.count ?? 0;
}
