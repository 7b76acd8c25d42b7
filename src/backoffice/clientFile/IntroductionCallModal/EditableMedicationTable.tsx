/*
 * Lists a client's medication, with controls in each row for packaging, specifications, quantity
 * and removal. No form surrounds them: a cell gets its whole row and does its own saving, so one
 * that fails leaves the others alone. The table keeps no copy of the rows and draws the medication
 * it is handed. Specifications are saved together with the text they were begun from, which lets a
 * colleague's change be noticed.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { DrugImage } from "@/domain/medication/DrugImage";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconButton } from "@/kit/buttons/IconButton";
import { InputField } from "@/kit/fields/InputField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
import { TrashIcon } from "@/kit/icons/pictures";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import type { client_medication_medication_fieldsFragment } from "../../medication/ClientMedication.generated";
import { MedicationBadges } from "../../medication/MedicationBadges";
import { PackagingAndScheduleSelect } from "../../medication/PackagingAndScheduleSelect";
import { RequestedQuantitySelect } from "../../medication/RequestedQuantitySelect";
import { useDeleteMedicationMutation } from "../../medication/useDeleteMedicationMutation";
import {
  MedicationSpecificationsNowDocument,
  SetMedicationSpecificationsDocument,
} from "./EditableMedicationTable.generated";
import styles from "./EditableMedicationTable.module.css";

type Medication = client_medication_medication_fieldsFragment;

/** What a client takes and how they want it. Each change is saved at once. */
export function EditableMedicationTable({ medication }: { medication: readonly Medication[] }) {
  // `useMedicationColumns` is a hook that is called inside the JSX, so no early return, for an
  // empty list say, may be put above it.
  return (
    <div className={styles.table}>
      <DataTable columns={useMedicationColumns()} data={medication} />
    </div>
  );
}

/**
 * Depends on the translations alone, as the cells take all else from their row. Anything more that
 * a cell comes to use from outside must join the dependencies, or the columns will go on with its
 * old value.
 */
function useMedicationColumns() {
  const { t } = useTranslation("adminClients");

  return useMemo(
    (): DataTableColumn<Medication>[] => [
      {
        id: "product",
        Header: t("introductionCall.form.fields.labels.product"),
        width: "25%",
        minWidth: 180,
        accessor: (row) => <Product medication={row} />,
        wraps: true,
      },
      {
        id: "packaging",
        Header: t("introductionCall.form.fields.labels.packaging"),
        width: "35%",
        minWidth: 190,
        accessor: (row) => <PackagingAndScheduleSelect medication={row} />,
      },
      {
        id: "specifications",
        Header: t("introductionCall.form.fields.labels.specifications"),
        width: "20%",
        minWidth: 160,
        accessor: (row) => <SpecificationsInput medication={row} />,
      },
      {
        id: "frequency",
        Header: t("introductionCall.form.fields.labels.frequency"),
        width: "20%",
        minWidth: 160,
        accessor: (row) => <RequestedQuantitySelect medication={row} />,
      },
      { id: "remove", width: 40, accessor: (row) => <RemoveButton medication={row} /> },
    ],
    [t],
  );
}

function Product({ medication }: { medication: Medication }) {
  // The name comes as a function because it depends on the language. `useLanguage` is a hook
  // called in the JSX below, so nothing may be returned before it.
  const { number, form, getNameWithStrength, isClientVisible, hasPrescription } = getMedicationDisplay(medication);
  return (
    <div className={styles.product}>
      <DrugImage din={number} form={form} />
      <div>
        <div>{getNameWithStrength(useLanguage())}</div>
        <MedicationBadges
          medicationNumber={number}
          isClientVisible={isClientVisible}
          hasPrescription={hasPrescription}
        />
      </div>
    </div>
  );
}

function SpecificationsInput({ medication: { id, specifications } }: { medication: Medication }) {
  const { t } = useTranslation("adminClients");
  const runAction = useAsyncAction();
  // One document writes the specifications, the other reads what stands there now.
  const save = useRecordSave({
    update: SetMedicationSpecificationsDocument,
    now: MedicationSpecificationsNowDocument,
  });
  // The id in the name keeps the fields of different rows apart. `saved` is what the field shows,
  // with "" for null, while `column` keeps the null: a comparison with the record needs the value
  // as it is stored, and "" isn't null.
  const input = useSavedOnLeave({
    name: `specifications-${id}`,
    saved: specifications ?? "",
    column: specifications,
    // The first record holds the value that the edit began with, the second the new one. For a
    // text typed into an empty column these are null and, say, "Sans lactose".
    save: (text, begun) => runAction(() => save({ id, specifications: begun }, { specifications: text })),
  });
  return (
    <InputField aria-label={t("introductionCall.form.fields.labels.specifications")} autoComplete="off" {...input} />
  );
}

/**
 * Nothing is sent until the question is confirmed. From then on the button shows that the deletion
 * is running.
 */
function RemoveButton({ medication: { id } }: { medication: Medication }) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const deleteMedication = useDeleteMedicationMutation();
  return (
    <IconButton
      compact
      label={t("medication.removeThisMedication")}
      icon={<TrashIcon />}
      loading={isRunning}
      onClick={() => {
        if (window.confirm(t("medication.removeThisMedicationConfirmation"))) runAction(() => deleteMedication(id));
      }}
    />
  );
}
