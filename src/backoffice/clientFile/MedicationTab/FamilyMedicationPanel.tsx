/*
 * Shows one person's medication as an open panel: a search to add a drug, then the table, or a
 * note that there is none.
 */
import { Tag } from "@/kit/feedback/Tag";
import { AccordionPanel } from "@/kit/layout/AccordionPanel";
import { EmptyState } from "@/kit/layout/EmptyState";
import { FamilyMember } from "../../clients/FamilyMember";
import { AddMedicationSelect } from "../../medication/AddMedicationSelect";
import { hasProduct } from "../../medication/hasProduct";
import styles from "./MedicationTab.module.css";
import { MedicationTable, type MedicationTableProps } from "./MedicationTable";

interface FamilyMedicationPanelProps {
  fullName: string;
  /** What they are to the client. */
  role: string;
  /**
   * One object serves both purposes: the list to show, and the details of the person that the
   * table needs to judge renewals.
   */
  patient: { uid: string; medication: MedicationTableProps["medication"] } & MedicationTableProps["patient"];
}

/** What one member of the family takes. */
export function FamilyMedicationPanel({ fullName, role, patient }: FamilyMedicationPanelProps) {
  const { uid, medication } = patient;
  // Entries without a product are left out. The count, the table and the choice of the empty state
  // all use this list, so with three entries of which one has no product, the tag says 2 and two
  // rows follow.
  const named = medication.filter(hasProduct);

  return (
    <AccordionPanel
      defaultOpen
      title={<FamilyMember fullName={fullName} role={role} />}
      rightContent={<Tag>{named.length}</Tag>}
    >
      <AddMedicationSelect patientUid={uid} className={styles.search} />
      {named.length > 0 ? (
        <MedicationTable patient={patient} medication={named} />
      ) : (
        <EmptyState title="No medication" size="small" withoutBorder />
      )}
    </AccordionPanel>
  );
}
