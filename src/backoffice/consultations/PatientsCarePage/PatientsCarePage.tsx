/*
 * Shows renewals in pages of up to 100 and asks for them again every 30 seconds. useListQuery
 * turns the filters into query variables and hands the layout, the filter bar and the table their
 * props, so these three follow one state. A changed cell goes from the table to
 * useUpdatePatientsCare, which gets refetch to bring the list up to date afterwards.
 */
import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { DataTable } from "@/kit/table/DataTable";
import { FilterBar } from "@/kit/table/FilterBar";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import { useSurveyFilterDefinition } from "../useSurveyFilterDefinition";
import { GetFormConsultationsDocument } from "./PatientsCarePage.generated";
import { getPatientsCareVariables, patientsCareDefaultFilters } from "./patientsCareFilters";
import { usePatientsCareColumns } from "./usePatientsCareColumns";
import { useUpdatePatientsCare } from "./useUpdatePatientsCare";

/** Consultations that renew prescriptions, with what pharmacists do for each patient. */
export function PatientsCarePage() {
  const { t } = useTranslation("adminPatientsCare");
  const { data, table, filterBar, refetch } = useListQuery(GetFormConsultationsDocument, {
    defaultFilters: patientsCareDefaultFilters,
    limit: 100,
    getVariables: getPatientsCareVariables,
    // An answer holds at most 100 rows, so their number can't serve as the total.
    getCount: (answer) => answer.form_consultation_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });

  // Hooks are called inside this JSX, so nothing above may return early.
  return (
    <AdminListLayout title={t("title")} pagination={table.pagination}>
      <FilterBar filters={usePatientsCareFilterDefinitions()} {...filterBar} />
      <DataTable
        columns={usePatientsCareColumns()}
        data={data?.form_consultation ?? []}
        onActionTaken={useUpdatePatientsCare(refetch)}
        {...table}
      />
    </AdminListLayout>
  );
}

/**
 * The ids and values must match what getPatientsCareVariables compares with: a state other than
 * "ongoing" or "dropped" adds no condition, and the list would show both.
 */
function usePatientsCareFilterDefinitions(): FilterDefinition[] {
  const { t } = useTranslation("adminPatientsCare");
  return [
    useSurveyFilterDefinition(),
    {
      id: "consultation",
      label: t("consultation"),
      groups: [
        {
          filters: [
            { value: "ongoing", label: t("ongoing") },
            { value: "dropped", label: t("dropped") },
          ],
        },
      ],
    },
  ];
}
