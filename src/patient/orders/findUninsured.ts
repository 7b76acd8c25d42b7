import { uniqBy } from "@/core/utilities/arrayHelpers";
import { isInForce } from "../account/insurance/isInForce";
import type { insurancesFragment } from "./OrderFields.generated";

type FamilyMember = { uid: string } & insurancesFragment;

/** Those people, each once, of whose insurance the family's file knows nothing. A card that staff have refused is none. */
export function findUninsured<Person extends { uid: string }>(
  people: readonly (Person | null | undefined)[],
  family: readonly FamilyMember[],
) {
  const isInsured = ({ uid }: Person) => family.some((person) => person.uid === uid && hasInsurance(person));
  return uniqBy(
    people.flatMap((person) => (person && !isInsured(person) ? person : [])),
    ({ uid }) => uid,
  );
}

function hasInsurance({ public_insurances, private_insurances }: insurancesFragment) {
  return [...public_insurances, ...private_insurances].some(isInForce);
}
