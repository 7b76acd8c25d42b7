import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { DataTable } from "@/kit/table/DataTable";
import { FilterBar, type FilterDefinition } from "@/kit/table/FilterBar";
import { Pagination } from "@/kit/table/Pagination";
import { useSurveyFilterDefinition } from "../useSurveyFilterDefinition";
import { GetFormConsultationsDocument } from "./PatientsCarePage.generated";
import { getPatientsCareVariables, patientsCareDefaultFilters } from "./patientsCareFilters";
import { usePatientsCareColumns } from "./usePatientsCareColumns";
import { useUpdatePatientsCare } from "./useUpdatePatientsCare";

/** Consultations that renew prescriptions, with what pharmacists do for each patient. */
export function PatientsCarePage() {
  const { t } = useTranslation("adminPatientsCare");
  usePageTitle(t("title"));
  const { data, table, filterBar, refetch } = useListQuery(GetFormConsultationsDocument, {
    defaultFilters: patientsCareDefaultFilters,
    limit: 100,
    getVariables: getPatientsCareVariables,
    getCount: (answer) => answer.form_consultation_aggregate.aggregate?.count,
  });

  return (
    <AdminPageLayout title={t("title")} actions={<Pagination {...table.pagination} />}>
      <DataTable
        columns={usePatientsCareColumns()}
        data={data?.form_consultation ?? []}
        globalFilters={<FilterBar filters={usePatientsCareFilterDefinitions()} {...filterBar} />}
        onActionTaken={useUpdatePatientsCare(refetch)}
        {...table}
      />
    </AdminPageLayout>
  );
}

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
            { value: "ongoing", label: { text: t("ongoing"), color: "TRANSPARENT" } },
            { value: "dropped", label: { text: t("dropped"), color: "TRANSPARENT" } },
          ],
        },
      ],
    },
  ];
}
