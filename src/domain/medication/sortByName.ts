/*
 * Sorts a copy of the medications by the name with strength that the language gives them.
 */
import type { Language } from "@/core/translation/language";
import { getMedicationDisplay, type NamedMedication } from "./getMedicationDisplay";

export function sortByName<Medication extends NamedMedication>(medications: readonly Medication[], language: Language) {
  const nameOf = (medication: Medication) => getMedicationDisplay(medication).getNameWithStrength(language);
  return medications.toSorted((one, other) => {
    // Equal names keep their given order; capitals come before small letters.
    if (nameOf(one) === nameOf(other)) return 0;
    return nameOf(one) < nameOf(other) ? -1 : 1;
  });
}
