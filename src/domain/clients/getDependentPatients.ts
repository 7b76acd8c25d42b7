/**
 * Reads the dependents of the first group alone and leaves out those without a patient; with no
 * group the list is empty.
 */
interface GroupOwner<Patient> {
  owned_patient_groups: readonly { patient_group_dependents: readonly { patient?: Patient | null }[] }[];
}

/** The people whom a patient looks after. */
export function getDependentPatients<Patient>({ owned_patient_groups: [group] }: GroupOwner<Patient>): Patient[] {
  return (group?.patient_group_dependents ?? []).flatMap(({ patient }) => patient ?? []);
}
