import type { Language } from "@/core/translation/language";
import type { NamedMedication } from "./getMedicationDisplay";
import { sortByName } from "./sortByName";

interface Person {
  uid: string;
}

interface OrderLine {
  /** None when it is private to a relative. */
  medication?: (NamedMedication & { patient: Person }) | null;
}

/** Person by person in the order of the family, then by name: so that somebody can check who gets what. */
export function sortOrderLines<Line extends OrderLine>(
  lines: readonly Line[],
  family: readonly Person[],
  language: Language,
): Line[] {
  const medications = sortByName(
    lines.flatMap(({ medication }) => medication ?? []),
    language,
  );
  // Somebody who has ordered may have left the family since.
  const people = new Set([...family, ...medications.map(({ patient }) => patient)].map(({ uid }) => uid));
  const ids = [...people]
    .flatMap((uid) => medications.filter(({ patient }) => patient.uid === uid))
    .map(({ id }) => id);
  const getPlace = ({ medication }: Line) => (medication ? ids.indexOf(medication.id) : ids.length);
  return lines.toSorted((one, other) => getPlace(one) - getPlace(other));
}
