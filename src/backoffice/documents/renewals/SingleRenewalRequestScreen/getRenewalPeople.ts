import { uniqBy } from "@/core/utilities/arrayHelpers";
import { fail } from "@/core/utilities/fail";
import type { SinglePrescriptionRenewalRequestQuery } from "./SingleRenewalRequestScreen.generated";

export type RenewalRequest = NonNullable<SinglePrescriptionRenewalRequestQuery["prescription_renewal_request_by_pk"]>;
export type RenewalItem = RenewalRequest["prescription_renewal_request_items"][number];
export type RenewalDependent = NonNullable<NonNullable<RenewalItem["medication"]>["patient"]>;

export function getMedication({ medication }: RenewalItem) {
  return medication ?? fail("An item needs its medication");
}

/** Whose medication an item renews. */
export function getOwner(item: RenewalItem): RenewalDependent {
  return getMedication(item).patient ?? fail("A medication needs a patient");
}

/** The others in the family who need new prescriptions, each once, in the order of the request. */
export function getDependents({ patient, prescription_renewal_request_items: items }: RenewalRequest) {
  const others = items.map(getOwner).filter(({ uid }) => uid !== patient.uid);
  return uniqBy(others, ({ uid }) => uid);
}

/** The one person whose medication the doctor is still to be asked for, or else was asked for. */
export function findOnlyPerson({ prescription_renewal_request_items: items }: RenewalRequest) {
  const open = items.filter(({ status }) => status === "NOT_SENT");
  const people = uniqBy((open.length > 0 ? open : items).map(getOwner), ({ uid }) => uid);
  return people.length === 1 ? people[0] : undefined;
}

/** What somebody is to whoever asked. */
export function getRelationship({ patient_group_dependencies: [link] }: RenewalDependent) {
  return link?.relationship ?? "DEPENDENT";
}
