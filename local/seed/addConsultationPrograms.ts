/*
 * Fills the tables that say which consultation programs exist, under which category patients see
 * them and which follow-up programs each referral origin may carry. A category is added before its
 * programs, and a program before the row that links the two, because each link needs both ids. The
 * ids are gathered by program code and returned, so that consultations seeded later can name a
 * program by its code.
 */
import type { Seeds } from "./Seeds";

/**
 * The code doubles as the key of the map that is returned, so it must be unique across categories.
 * The two labels also feed the tags and slugs.
 */
type Entry = [program: string, english: string, french: string];

/** Categories with their programs; the last one is only for staff and partners. */
const categories: { code: string; english: string; french: string; isVisible: boolean; programs: Entry[] }[] = [
  {
    code: "WOMENS_HEALTH",
    english: "Women’s health",
    french: "Santé des femmes",
    isVisible: true,
    programs: [
      ["BIRTH_CONTROL", "Birth control", "Contraception"],
      ["EMERGENCY_CONTRACEPTION", "Emergency contraception", "Contraception d’urgence"],
      ["URINARY_TRACT_INFECTION", "Urinary tract infection", "Infection urinaire"],
      ["VAGINITIS", "Vaginitis", "Vaginite"],
      ["MENSTRUAL_CRAMPS", "Menstrual cramps", "Crampes menstruelles"],
      ["PRENATAL_VITAMINS", "Prenatal vitamins", "Vitamines prénatales"],
      ["NAUSEAU_AND_VOMITING_DURING_PREGNANCY", "Nausea during pregnancy", "Nausées de grossesse"],
    ],
  },
  {
    code: "SKIN",
    english: "Skin",
    french: "Peau",
    isVisible: true,
    programs: [
      ["ECZEMA", "Eczema", "Eczéma"],
      ["MINOR_ACNE", "Minor acne", "Acné mineure"],
      ["COLD_SORES", "Cold sores", "Feux sauvages"],
    ],
  },
  {
    code: "ALLERGIES",
    english: "Allergies",
    french: "Allergies",
    isVisible: true,
    programs: [
      ["ALLERGIC_RHINITIS", "Allergic rhinitis", "Rhinite allergique"],
      ["ALLERGIC_CONJUNCTIVITIS", "Allergic conjunctivitis", "Conjonctivite allergique"],
    ],
  },
  {
    code: "DIGESTION",
    english: "Digestion",
    french: "Digestion",
    isVisible: true,
    programs: [
      ["GASTROESOPHAGEAL_REFLUX", "Acid reflux", "Reflux gastrique"],
      ["HEMORRHOIDS", "Hemorrhoids", "Hémorroïdes"],
      ["NAUSEA_AND_VOMITING", "Nausea and vomiting", "Nausées et vomissements"],
    ],
  },
  {
    code: "TRAVEL",
    english: "Travel and habits",
    french: "Voyage et habitudes",
    isVisible: true,
    programs: [
      ["MALARIA", "Malaria prevention", "Prévention de la malaria"],
      ["TRAVELLERS_DIARRHEA", "Traveller’s diarrhea", "Diarrhée du voyageur"],
      ["QUIT_SMOKING", "Quit smoking", "Arrêt du tabac"],
    ],
  },
  {
    code: "PATIENT_CARE",
    english: "Patient care",
    french: "Prise en charge",
    isVisible: false,
    programs: [
      ["RX_RENEWAL", "Prescription renewal", "Renouvellement d’ordonnance"],
      ["PATIENT_CARE", "Patient care", "Prise en charge"],
      ["PSP_OBESITE", "Weight management", "Gestion du poids"],
    ],
  },
];

/** Business referrals and the follow-up programs that each may carry. */
const programsByOrigin: Record<string, string[]> = {
  VIDUZERI_DIROROZAR: ["PATIENT_CARE", "RX_RENEWAL"],
  MDHUB: ["PATIENT_CARE", "PHARMACY_CHOICE"],
  FPHQ: ["PSP_OBESITE"],
  TOOTELO: ["RX_RENEWAL", "PHARMACY_CHOICE"],
  POSOPLUS: ["PHARMACY_CHOICE"],
};

/** Answers the id of each program. */
export function addConsultationPrograms(seeds: Seeds): Map<string, string> {
  // Keeps the order of insertion, which is also the order in which the crowd's consultations list
  // the programs they pick from.
  const ids = new Map<string, string>();
  for (const { code, english, french, isVisible, programs } of categories) {
    const category = seeds.add("config_consultation_category", {
      category: code,
      label_en: english,
      label_fr: french,
      slug_en: toSlug(english),
      slug_fr: toSlug(french),
    });
    for (const [program, label_en, label_fr] of programs) {
      // The short property names must match columns exactly, since Seeds.add throws on a name the
      // table does not have.
      const { id } = seeds.add("config_consultation_program", {
        program,
        label_en,
        label_fr,
        tag_en: label_en,
        tag_fr: label_fr,
        slug_en: toSlug(label_en),
        slug_fr: toSlug(label_fr),
      });
      // Seeds.add types each id as a number even where the column is a uuid; String gives the map
      // one type in both cases.
      ids.set(program, String(id));
      // Visibility is stored on the link, not on the program. The three programs under
      // PATIENT_CARE get false here.
      seeds.add("config_consultation_program_by_category", {
        category_id: category.id,
        program_id: id,
        is_visible_in_client_app: isVisible,
      });
    }
  }
  // These rows hold the program's code rather than its id, so PHARMACY_CHOICE can stand here
  // although no category lists it and the map has no entry for it.
  for (const [origin, programs] of Object.entries(programsByOrigin)) {
    for (const program of programs) seeds.add("config_follow_up_program_by_origin", { origin, program });
  }
  return ids;
}

/**
 * The order of steps matters. NFD splits "é" into "e" and an accent, so the next step drops just
 * the accent; without it the whole letter would go. Hyphens are put in last because the same step
 * would strip them. "Contraception d’urgence" becomes "contraception-durgence".
 */
function toSlug(text: string) {
  return text
    .normalize("NFD")
    .replace(/[^\w\s]/g, "")
    .trim()
    .replace(/\s+/g, "-")
    .toLowerCase();
}
