import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useRefetch } from "@/kit/data/useRefetch";
import type { BackOfficeQuery } from "@/schema/generated/queryNames";
import { DrugAndEquivalenceSearchSelect, type DrugOption } from "./DrugAndEquivalenceSearchSelect";
import { useAddMedicationMutation } from "./useAddMedicationMutation";

interface AddMedicationSelectProps {
  patientUid: string;
  className?: string;
}

/** Adds what staff find to somebody's medication as soon as they choose it. Meanwhile they can look for the next. */
export function AddMedicationSelect({ patientUid, className }: AddMedicationSelectProps) {
  const { t } = useTranslation("adminClients");
  const [chosen, setChosen] = useState<DrugOption | null>(null);
  const [runningCount, setRunningCount] = useState(0);
  const runAction = useAsyncAction();
  const addMedication = useAddMedicationMutation();
  const refetch = useRefetch<BackOfficeQuery>();

  const add = (option: DrugOption | null) => {
    setChosen(option);
    if (!option) return;
    setRunningCount((count) => count + 1);
    void runAction(
      async () => {
        // Also after a failure: where only the answer got lost, the list shows what is there.
        await addMedication(patientUid, option).finally(() => refetch("ClientMedication"));
        setChosen((current) => (current === option ? null : current));
      },
      { finally: () => setRunningCount((count) => count - 1) },
    );
  };

  return (
    <DrugAndEquivalenceSearchSelect
      id={`add-medication-${patientUid}`}
      className={className}
      placeholder={t("medication.addDrugByDinOrName")}
      value={chosen}
      isLoading={runningCount > 0}
      onChange={add}
    />
  );
}
