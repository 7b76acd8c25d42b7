import type { Language } from "@/core/translation/language";
import { getLocalizedProperty } from "@/core/utilities/getLocalizedProperty";

/** An allergy or a condition of the shared list, or one in somebody's own words. */
export type HealthEntry = KnownHealthEntry | { value: string; __isNew__: true };

interface KnownHealthEntry {
  id: number;
  name_en: string | null;
  name_fr: string | null;
}

/** What two equal entries have in common. */
export function identifyHealthEntry(entry: HealthEntry) {
  return "value" in entry ? entry.value : entry.id;
}

export function nameHealthEntry(entry: HealthEntry, language: Language) {
  return "value" in entry ? entry.value : getLocalizedProperty(entry, "name_", language);
}

/** What ties entries to a patient. New ones get the name that they were typed with, in the interface's language. */
export function toAllergyLinks(entries: readonly HealthEntry[], patient_uid: string, language: Language) {
  return entries.map((entry) => ({
    patient_uid,
    ...("value" in entry
      ? { allergy: { data: nameNewEntry(entry.value, patient_uid, language) } }
      : { allergy_id: entry.id }),
  }));
}

export function toHealthConditionLinks(entries: readonly HealthEntry[], patient_uid: string, language: Language) {
  return entries.map((entry) => ({
    patient_uid,
    ...("value" in entry
      ? { health_condition: { data: nameNewEntry(entry.value, patient_uid, language) } }
      : { health_condition_id: entry.id }),
  }));
}

function nameNewEntry(text: string, created_by: string, language: Language) {
  return { [`name_${language}`]: text, created_by };
}
