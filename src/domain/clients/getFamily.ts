import { getDependentPatients } from "./getDependentPatients";

interface GroupOwner {
  owned_patient_groups: readonly { patient_group_dependents: readonly { patient?: unknown }[] }[];
}

type DependentOf<Owner extends GroupOwner> = NonNullable<
  Owner["owned_patient_groups"][number]["patient_group_dependents"][number]["patient"]
>;

/** A patient and then the people whom they look after. Nobody as long as there is no patient. */
export function getFamily<Owner extends GroupOwner>(owner: Owner | null | undefined): (Owner | DependentOf<Owner>)[] {
  return owner ? [owner, ...(getDependentPatients(owner) as DependentOf<Owner>[])] : [];
}
