import { uniqBy } from "@/core/utilities/arrayHelpers";
import { hasNoInsurance } from "../account/insurance/hasNoInsurance";

type FamilyMember = { uid: string } & Parameters<typeof hasNoInsurance>[0];

/** Those people, each once, of whose insurance the family's file knows nothing. */
export function findUninsured<Person extends { uid: string }>(
  people: readonly (Person | null | undefined)[],
  family: readonly FamilyMember[],
) {
  const isInsured = ({ uid }: Person) => family.some((person) => person.uid === uid && !hasNoInsurance(person));
  return uniqBy(
    people.flatMap((person) => (person && !isInsured(person) ? person : [])),
    ({ uid }) => uid,
  );
}
