import type { Language } from "@/core/translation/language";
import { getLocalizedProperty } from "@/core/utilities/getLocalizedProperty";
import { findListChange } from "@/kit/saving/findListChange";

/** An allergy or a condition of the shared list, or one in somebody's own words. */
export type HealthEntry = KnownHealthEntry | { value: string; __isNew__: true };

export interface KnownHealthEntry {
  id: number;
  name_en: string | null;
  name_fr: string | null;
}

/** Whether somebody has any allergies or conditions, and which. */
export interface HealthAnswer<Entry extends HealthEntry = HealthEntry> {
  /** Absent as long as nobody has answered. */
  hasAny?: boolean | null;
  entries: readonly Entry[];
}

/**
 * What changes on file with an answer: itself, and its list. A "no" takes away all that was there. A list that has become
 * empty is no "no": nobody has said so.
 */
export function findHealthChange(before: HealthAnswer, { hasAny, entries }: HealthAnswer) {
  const isDenied = hasAny === false && before.hasAny !== false;
  const wanted = hasAny ? entries : isDenied ? [] : before.entries;
  const { added, removed } = findListChange<HealthEntry, HealthEntry>(before.entries, wanted, identifyHealthEntry);
  return { hasAny, added, removed: removed.filter((entry) => "id" in entry) };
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
