/*
 * Turns a compact catalogue into the rows for drug forms, groups of equivalent drugs, the drugs
 * themselves and their special properties. The forms are added first, because each drug refers to
 * its form through the map they return. The list of drugs does double duty: it is what medications
 * are later chosen from, and its length supplies the numbers of the next group and drug.
 */
import type { Seeds } from "./Seeds";

/**
 * A drug's row together with facts that other seeds need but the insert into the drug table leaves
 * out: isOverTheCounter, quantity and dosage.
 */
export interface Drug {
  id: number;
  /**
   * Eight digits as text, because a number would lose the leading zero.
   */
  number: string;
  name: string;
  strength: string;
  isOverTheCounter: boolean;
  /**
   * Counted in the unit of the form, such as tablets, grams or doses. It is 30 where the catalogue
   * gives none.
   */
  quantity: number;
  dosage: string;
  drug_equivalence_id: number;
}

/**
 * Each entry holds the English and French singular, the French gender, then the English and French
 * unit. addDrugForms reads them by position, so the order must stay. The keys double as the form
 * names allowed in a catalogue entry.
 */
const forms = {
  tablet: ["tablet", "comprimé", "M", "tablets", "comprimés"],
  capsule: ["capsule", "capsule", "F", "capsules", "capsules"],
  cream: ["cream", "crème", "F", "grams", "grammes"],
  drops: ["drops", "gouttes", "F", "drops", "gouttes"],
  inhaler: ["metered-dose pump", "aérosol-doseur", "M", "doses", "doses"],
  injection: ["syringe", "seringue", "F", "syringes", "seringues"],
  syrup: ["syrup", "sirop", "M", "millilitres", "millilitres"],
} as const;

/**
 * The code is stored as text on the group and the drug, while form picks the row in drug_form;
 * several codes can share one form. A null brand means that only generics are made. Without a form
 * the entry counts as a tablet.
 */
export type CatalogueEntry = [
  english: string,
  french: string,
  brand: string | null,
  strengths: string[],
  code: string,
  form?: keyof typeof forms,
  more?: { status?: "OTC" | "NARCOTIC"; property?: "REFRIGERATED" | "NON_PACKABLE"; quantity?: number; ceased?: true },
];

/** The codes of the forms matter: they pick a drug's picture and the unit in which its supply is told. */
const catalogue: CatalogueEntry[] = [
  ["Atorvastatin", "Atorvastatine", "Lipanor", ["10 mg", "20 mg", "40 mg"], "COMPRIME", "tablet"],
  ["Metformin", "Metformine", "Glucavel", ["500 mg", "850 mg"], "TABLET", "tablet", { quantity: 60 }],
  ["Amlodipine", "Amlodipine", "Norvelio", ["5 mg", "10 mg"], "COMPRIME", "tablet"],
  ["Ramipril", "Ramipril", "Altarel", ["2.5 mg", "5 mg", "10 mg"], "CAPSULE", "capsule"],
  ["Levothyroxine", "Lévothyroxine", "Synthrelle", ["50 mcg", "75 mcg", "100 mcg"], "TABLET", "tablet"],
  ["Pantoprazole", "Pantoprazole", "Pantavel", ["20 mg", "40 mg"], "TABLET (ENTERIC-COATED)", "tablet"],
  ["Sertraline", "Sertraline", "Zolavite", ["50 mg", "100 mg"], "CAPSULE", "capsule"],
  ["Escitalopram", "Escitalopram", "Ciprenia", ["10 mg", "20 mg"], "COMPRIME", "tablet"],
  ["Bisoprolol", "Bisoprolol", "Bisocard", ["2.5 mg", "5 mg"], "CO", "tablet"],
  ["Hydrochlorothiazide", "Hydrochlorothiazide", "Diurelle", ["12.5 mg", "25 mg"], "TABLET", "tablet"],
  ["Rosuvastatin", "Rosuvastatine", "Crestelia", ["5 mg", "10 mg", "20 mg"], "COMPRIME", "tablet"],
  ["Gabapentin", "Gabapentine", "Neurelia", ["100 mg", "300 mg"], "CAPSULE", "capsule", { quantity: 90 }],
  ["Amoxicillin", "Amoxicilline", "Amoxavel", ["500 mg"], "CAPSULE", "capsule", { quantity: 21 }],
  ["Montelukast", "Montélukast", "Singaria", ["4 mg", "10 mg"], "TABLET (CHEWABLE)", "tablet"],
  [
    "Drospirenone and ethinyl estradiol",
    "Drospirénone et éthinylestradiol",
    "Yasminelle",
    ["3 mg/0.03 mg"],
    "COMP. 28",
    "tablet",
    { quantity: 28 },
  ],
  [
    "Insulin glargine",
    "Insuline glargine",
    "Basalis",
    ["100 units/mL"],
    "SYRINGE",
    "injection",
    { property: "REFRIGERATED", quantity: 5 },
  ],
  [
    "Semaglutide",
    "Sémaglutide",
    "Ozelia",
    ["1.34 mg/mL"],
    "SYRINGE",
    "injection",
    { property: "REFRIGERATED", quantity: 1 },
  ],
  [
    "Salbutamol",
    "Salbutamol",
    "Ventaria",
    ["100 mcg"],
    "METERED-DOSE PUMP",
    "inhaler",
    { property: "NON_PACKABLE", quantity: 1 },
  ],
  [
    "Fluticasone",
    "Fluticasone",
    "Flovella",
    ["125 mcg"],
    "METERED-DOSE AEROSOL",
    "inhaler",
    { property: "NON_PACKABLE", quantity: 1 },
  ],
  [
    "Betamethasone",
    "Bétaméthasone",
    "Betaderme",
    ["0.1 %"],
    "CREAM",
    "cream",
    { property: "NON_PACKABLE", quantity: 30 },
  ],
  ["Latanoprost", "Latanoprost", "Xalavue", ["0.005 %"], "DROPS", "drops", { property: "NON_PACKABLE", quantity: 3 }],
  ["Acetaminophen", "Acétaminophène", "Tylanor", ["500 mg"], "CAPLET", "tablet", { status: "OTC", quantity: 100 }],
  ["Vitamin D", "Vitamine D", "Solavit", ["1000 units"], "COMPRIME", "tablet", { status: "OTC", quantity: 90 }],
  [
    "Dextromethorphan",
    "Dextrométhorphane",
    "Tussirel",
    ["15 mg/5 mL"],
    "SYRUP",
    "syrup",
    { status: "OTC", quantity: 250 },
  ],
  ["Hydromorphone", "Hydromorphone", "Dilauvel", ["1 mg", "2 mg"], "COMPRIME", "tablet", { status: "NARCOTIC" }],
  [
    "Methylphenidate",
    "Méthylphénidate",
    "Concentra",
    ["18 mg", "27 mg"],
    "TABLET (EXTENDED-RELEASE)",
    "tablet",
    { status: "NARCOTIC" },
  ],
  ["Ranitidine", "Ranitidine", "Zantelle", ["150 mg"], "COMPRIME", "tablet", { ceased: true }],
];

const makers = ["Boréal Pharma", "Laurentide Labs", "Medicana"];

/**
 * Has to run before addDrugs, which takes the returned map. Posology and prescription columns get
 * the same words.
 */
export function addDrugForms(seeds: Seeds) {
  const formIds = new Map<string, string>();
  for (const [key, [english, french, gender, unitsEn, unitsFr]] of Object.entries(forms)) {
    const { id } = seeds.add("drug_form", {
      external_id: key,
      name_en: english.toUpperCase(),
      name_fr: french.toUpperCase(),
      posology_gender_fr: gender,
      posology_singular_en: english,
      posology_plural_en: unitsEn,
      posology_singular_fr: french,
      posology_plural_fr: unitsFr,
      prescription_gender_fr: gender,
      prescription_singular_en: english,
      prescription_plural_en: unitsEn,
      prescription_singular_fr: french,
      prescription_plural_fr: unitsFr,
    });
    // Keyed by the short name, such as "tablet", and not by the catalogue's code.
    formIds.set(key, String(id));
  }
  return formIds;
}

/** Each generic as one group, with its brand and a generic maker's product in every strength. `known` came before. */
export function addDrugs(
  seeds: Seeds,
  formIds: Map<string, string>,
  entries: CatalogueEntry[] = catalogue,
  known: Drug[] = [],
): Drug[] {
  // A copy, so the caller's list stays as it was. Starting from the known drugs also lets the
  // numbering go on where it stopped; a second call without them would begin again at the first
  // number.
  const drugs = [...known];
  for (const [english, french, brand, strengths, code, form = "tablet", more = {}] of entries) {
    const { status = "PRESCRIPTION", property, quantity = 30, ceased = false } = more;
    for (const strength of strengths) {
      // Each group adds at least one drug, so the first part differs from group to group. The
      // first group is "2300000-10mg"; it adds two drugs, so the next is "2300014-20mg". Stripping
      // punctuation turns "2.5 mg" into "25mg".
      const group = seeds.add("drug_equivalence", {
        external_id: `${2_300_000 + drugs.length * 7}-${strength.replace(/\W+/g, "")}`,
        form: code,
        strength,
        simple_generic_name_en: english,
        simple_generic_name_fr: french,
        innovative_drug_en: brand,
        innovative_drug_fr: brand,
        is_a_drug: true,
        is_active: !ceased,
        is_obsolete: ceased,
        is_precise: true,
      });
      // Only the first strength gets a branded product: Lipanor exists in 10 mg, while 20 mg and
      // 40 mg are generic only.
      const isBranded = brand !== null && strengths.indexOf(strength) === 0;
      // The null stands for the generic. The brand goes first and therefore takes the lower
      // number.
      for (const name of isBranded ? [brand, null] : [null]) {
        // With an empty list this gives "02200017", then "02201320" for the second drug. The list
        // must grow by one per pass, or two drugs would share a number.
        const number = String(2_200_017 + drugs.length * 1303).padStart(8, "0");
        // Without a brand the generic name is used in each language, and the company is drawn from
        // the makers; a brand has its own, such as "Lipanor Canada". The French strength takes a
        // decimal comma, so "2.5 mg" becomes "2,5 mg".
        const drug = seeds.add("drug", {
          number,
          name: `${name ?? english} ${strength}`,
          name_en: `${name ?? english} ${strength}`,
          name_fr: `${name ?? french} ${strength}`,
          ingredient: english.toUpperCase(),
          strength,
          strength_en: strength,
          strength_fr: strength.replace(".", ",").replace("units", "unités"),
          form: code,
          drug_form_id: formIds.get(form),
          drug_equivalence_id: group.id,
          company: name ? `${name} Canada` : seeds.random.pick(makers),
          legal_status_qc: status,
          conservation_in_days: 365,
          was_ceased: ceased,
        });
        // Refers to the drug by its number and not by its id. Drugs without a property get no row.
        if (property) seeds.add("drug_properties", { drug_number: number, drug_property: property });
        const isOverTheCounter = status === "OTC";
        const dosage = describeDosage(form);
        // Pushed only after the row is complete, since the length read above belongs to this drug
        // and the next pass needs the new one.
        drugs.push({ ...drug, isOverTheCounter, quantity, dosage });
      }
    }
  }
  return drugs;
}

/**
 * Depends on the form alone, not on the drug or its strength. Tablets and capsules share the last
 * text.
 */
function describeDosage(form: keyof typeof forms) {
  if (form === "cream") return "APPLIQUER 2 FOIS PAR JOUR SUR LA RÉGION ATTEINTE";
  if (form === "drops") return "1 GOUTTE DANS CHAQUE OEIL AU COUCHER";
  if (form === "inhaler") return "2 INHALATIONS AU BESOIN";
  if (form === "injection") return "INJECTER SOUS LA PEAU 1 FOIS PAR SEMAINE";
  if (form === "syrup") return "PRENDRE 10 ML AUX 6 HEURES AU BESOIN";
  return "PRENDRE 1 COMPRIMÉ 1 FOIS PAR JOUR";
}

/** The first drug whose name begins so. */
export function findDrug(drugs: Drug[], name: string) {
  // The order of the list decides between several matches: "Atorvastatin" alone finds the 10 mg
  // generic, which was added before the stronger ones. "Lipanor 20 mg" finds nothing in the
  // default catalogue and throws.
  const drug = drugs.find((candidate) => candidate.name.startsWith(name));
  if (!drug) throw new Error(`No drug ${name}`);
  return drug;
}
