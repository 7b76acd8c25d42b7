import type { DependentsQuery } from "../../account/insurance/Insurance.generated";

type GroupOwner = NonNullable<DependentsQuery["patient_by_pk"]>;
type GroupDependent = GroupOwner["owned_patient_groups"][number]["patient_group_dependents"][number];

/** What both wizards are given. */
export interface AddMedicationWizardProps {
  /** Closes the choice between the two wizards, which stands below them. */
  dismissAddMedicationModal: () => void;
  patient: GroupOwner;
  dependents: readonly GroupDependent[];
  onClose: () => void;
}
