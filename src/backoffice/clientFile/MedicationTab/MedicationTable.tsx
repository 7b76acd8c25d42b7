/*
 * Lists medication in a table with its name, remaining renewals and expiry. The columns are built
 * once for a patient and handed to the shared table, which calls them for each row. Both renewal
 * columns get their verdict from the same function, so they can't contradict each other.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { getRenewability, type RenewableMedication } from "@/domain/medication/getRenewability";
import { ChevronRightIcon } from "@/kit/icons/pictures";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { joinClasses } from "@/kit/theme/joinClasses";
import type { client_medication_medication_fieldsFragment } from "../../medication/ClientMedication.generated";
import { MedicationLink } from "../../medication/MedicationLink";
import styles from "./MedicationTab.module.css";
import { ExpirationCell, RenewalsCell } from "./renewabilityCells";

/**
 * The row is the fragment of the query itself, so a field that a cell needs has to be asked for
 * there.
 */
type Medication = client_medication_medication_fieldsFragment;

export interface MedicationTableProps {
  medication: readonly Medication[];
  /** Whose it is. */
  patient: NonNullable<RenewableMedication["patient"]>;
}

/** What somebody takes, how often it can still be filled, and until when. A row leads to the details. */
export function MedicationTable({ medication, patient }: MedicationTableProps) {
  return <DataTable columns={useMedicationColumns(patient)} data={medication} />;
}

/**
 * Memoized, so the columns keep their identity until the language, the feature flags or the
 * patient change. A patient object made anew on each render would undo that.
 */
function useMedicationColumns(patient: MedicationTableProps["patient"]) {
  const { t } = useTranslation("adminCommon");
  const { featureFlags } = useRuntimeConfig();

  return useMemo(() => {
    const column = (
      id: string,
      Header: string,
      width: string,
      show: (medication: Medication) => React.ReactNode,
    ): DataTableColumn<Medication> => ({
      id,
      Header,
      width,
      wraps: true,
      // Wraps the content of every cell in the same way, so a removed medication is marked across
      // its whole row.
      accessor: (row) => <div className={joinClasses(row.deleted_at && styles.removed)}>{show(row)}</div>,
    });
    // Whether something can be renewed also depends on whose it is and on the feature flags. The
    // medication doesn't bring its patient along, so the patient is added here.
    const judge = (medication: Medication) => getRenewability({ ...medication, patient }, featureFlags);

    return [
      column("identification", t("medication.identification"), "50%", (medication) => (
        <MedicationLink medication={medication} to={String(medication.id)} />
      )),
      column("renewals", t("medication.renewals"), "25%", (medication) => (
        <RenewalsCell renewability={judge(medication)} />
      )),
      column("expiration", t("medication.expiration"), "25%", (medication) => (
        <ExpirationCell renewability={judge(medication)} />
      )),
      column("details", "", "1%", () => <ChevronRightIcon width={18} height={18} />),
    ];
  }, [t, featureFlags, patient]);
}
