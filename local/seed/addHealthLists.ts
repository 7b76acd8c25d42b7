/*
 * Seeds the allergies and health conditions that can be searched, in English and French, and
 * answers their ids.
 */
import type { Seeds } from "./Seeds";

const allergies = [
  ["Penicillin", "Pénicilline"],
  ["Sulfa drugs", "Sulfamidés"],
  ["Aspirin", "Aspirine"],
  ["Ibuprofen", "Ibuprofène"],
  ["Codeine", "Codéine"],
  ["Latex", "Latex"],
  ["Peanuts", "Arachides"],
  ["Eggs", "Œufs"],
  ["Lactose", "Lactose"],
  ["Pollen", "Pollen"],
];

const conditions = [
  ["High blood pressure", "Hypertension"],
  ["Type 2 diabetes", "Diabète de type 2"],
  ["Asthma", "Asthme"],
  ["Hypothyroidism", "Hypothyroïdie"],
  ["Depression", "Dépression"],
  ["Anxiety", "Anxiété"],
  ["Migraine", "Migraine"],
  ["Arthritis", "Arthrite"],
  ["High cholesterol", "Cholestérol élevé"],
  ["Kidney disease", "Maladie rénale"],
];

/** What patients choose from; answers the ids in the order of the lists. */
export function addHealthLists(seeds: Seeds) {
  // Rows are added in list order and the ids come back in it, so a caller may pick by position.
  // Moving an entry changes what those callers pick; a new one is best put at the end.
  const add = (table: string, names: string[][]) =>
    names.map(([name_en, name_fr]) => seeds.add(table, { name_en, name_fr, searchable: true }).id);
  return { allergies: add("allergy", allergies), conditions: add("health_condition", conditions) };
}
