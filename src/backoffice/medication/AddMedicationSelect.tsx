import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import type { BackOfficeQuery } from "@/schema/generated/queryNames";
import { DrugAndEquivalenceSearchSelect, type DrugOption } from "./DrugAndEquivalenceSearchSelect";
import { useAddMedicationMutation } from "./useAddMedicationMutation";

interface AddMedicationSelectProps {
  patientUid: string;
  className?: string;
}

/** Adds what staff find to somebody's medication as soon as they choose it. */
export function AddMedicationSelect({ patientUid, className }: AddMedicationSelectProps) {
  const { t } = useTranslation("adminClients");
  const [chosen, setChosen] = useState<DrugOption | null>(null);
  const { runAction, isRunning } = useRunningAction();
  const addMedication = useAddMedicationMutation();
  const refetch = useRefetch<BackOfficeQuery>();

  const add = (option: DrugOption | null) => {
    setChosen(option);
    if (!option) return;
    runAction(async () => {
      // Also after a failure: where only the answer got lost, the list shows what is there.
      await addMedication(patientUid, option).finally(() => refetch("ClientMedication"));
      setChosen(null);
    });
  };

  return (
    <DrugAndEquivalenceSearchSelect
      id={`add-medication-${patientUid}`}
      className={className}
      placeholder={t("medication.addDrugByDinOrName")}
      value={chosen}
      isLoading={isRunning}
      isDisabled={isRunning}
      onChange={add}
    />
  );
}
