import { config_patient_status_enum } from "@/schema/generated/enumerations";

interface Owner {
  uid: string | null;
  email?: string | null;
  status?: string | null;
}

const { Dependent, Drop } = config_patient_status_enum;

/** Why somebody can't take care of a client. */
export function findOwnerFaults(owner: Owner | undefined, patientUid: string) {
  const faults = {
    newOwnerMustBeSpecified: !owner,
    patientDependentOfHimself: owner?.uid === patientUid,
    newOwnerMustHaveEmail: !owner?.email,
    newOwnerCantBeDependent: owner?.status === Dependent,
    newOwnerCantBeDrop: owner?.status === Drop,
  };
  return (Object.keys(faults) as (keyof typeof faults)[]).filter((fault) => faults[fault]);
}
