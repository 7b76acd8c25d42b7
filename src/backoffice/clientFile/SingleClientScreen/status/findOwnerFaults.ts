/**
 * Checks a proposed owner and returns the names of the conditions that rule them out, in the order
 * listed; an empty array means that none applies.
 */
interface Owner {
  uid: string | null;
  email?: string | null;
  status?: string | null;
}

/** Why somebody can't take care of a client. */
export function findOwnerFaults(owner: Owner | undefined, patientUid: string) {
  const faults = {
    newOwnerMustBeSpecified: !owner,
    patientDependentOfHimself: owner?.uid === patientUid,
    newOwnerMustHaveEmail: !owner?.email,
    newOwnerCantBeDependent: owner?.status === "DEPENDENT",
    newOwnerCantBeDrop: owner?.status === "DROP",
  };
  return (Object.keys(faults) as (keyof typeof faults)[]).filter((fault) => faults[fault]);
}
