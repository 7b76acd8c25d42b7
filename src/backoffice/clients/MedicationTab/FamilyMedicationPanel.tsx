/*
 * Lists one family member's medication in an accordion panel, with a search that adds to it. A
 * choice in the search goes to the mutation for that patient, after which the ClientMedication
 * query is fetched again. New entries therefore reach the panel through its props and not through
 * local state.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import { Tag } from "@/kit/feedback/Tag";
import { AccordionPanel } from "@/kit/layout/AccordionPanel";
import { EmptyState } from "@/kit/layout/EmptyState";
import type { BackOfficeQuery } from "@/schema/generated/queryNames";
import { DrugAndEquivalenceSearchSelect, type DrugOption } from "../../medication/DrugAndEquivalenceSearchSelect";
import { useAddMedicationMutation } from "../../medication/useAddMedicationMutation";
import styles from "./MedicationTab.module.css";
import { MedicationTable, type MedicationTableProps } from "./MedicationTable";

interface FamilyMedicationPanelProps {
  fullName: string;
  /** What they are to the client. */
  role: string;
  patient: { uid: string; medication: MedicationTableProps["medication"] } & MedicationTableProps["patient"];
}

/** What one member of the family takes. */
export function FamilyMedicationPanel({ fullName, role, patient }: FamilyMedicationPanelProps) {
  const { uid, medication } = patient;
  // Entries with neither a drug nor an equivalence are left out of both the table and the count:
  // of three entries, one of them without either, the tag says 2.
  const named = medication.filter(({ drug, drug_equivalence }) => drug || drug_equivalence);

  return (
    <AccordionPanel
      defaultOpen
      title={
        <>
          {fullName}
          <span className={styles.role}>{role}</span>
        </>
      }
      rightContent={<Tag>{named.length}</Tag>}
    >
      <AddMedicationSelect patientUid={uid} />
      {named.length > 0 ? (
        <MedicationTable patient={patient} medication={named} />
      ) : (
        <EmptyState title="No medication" size="small" withoutBorder />
      )}
    </AccordionPanel>
  );
}

function AddMedicationSelect({ patientUid }: { patientUid: string }) {
  const { t } = useTranslation("adminClients");
  // Holds a choice only while it is being added, so the select shows it during loading and is then
  // emptied for the next.
  const [chosen, setChosen] = useState<DrugOption | null>(null);
  const { runAction, isRunning } = useRunningAction();
  const addMedication = useAddMedicationMutation();
  const refetch = useRefetch<BackOfficeQuery>();

  const add = (option: DrugOption | null) => {
    setChosen(option);
    // Clearing the select gives null, which adds nothing.
    if (!option) return;
    runAction(async () => {
      // The order matters: fetching before the mutation ends could return a list without the new
      // entry. If either step throws, the choice isn't cleared and stays in the select.
      await addMedication(patientUid, option);
      await refetch("ClientMedication");
      setChosen(null);
    });
  };

  // The id carries the uid so that the panels of several family members don't share one.
  return (
    <DrugAndEquivalenceSearchSelect
      id={`add-medication-${patientUid}`}
      className={styles.search}
      placeholder={t("medication.addDrugByDinOrName")}
      value={chosen}
      isLoading={isRunning}
      isDisabled={isRunning}
      onChange={add}
    />
  );
}
