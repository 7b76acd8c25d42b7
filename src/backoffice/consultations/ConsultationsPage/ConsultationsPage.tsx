/*
 * Lists consultations and follow-ups in one table with filters and pages. useListQuery links the
 * parts: it feeds the chosen filters to getConsultationsVariables, and gives back the rows along
 * with the props that the filter bar and the table need.
 */
import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { FilterBar } from "@/kit/table/FilterBar";
import { ConsultationsTable } from "../ConsultationsTable";
import { GetFormConsultationsAndFollowUpsDocument } from "./ConsultationsPage.generated";
import { consultationDefaultFilters, getConsultationsVariables } from "./consultationFilters";
import { useConsultationFilterDefinitions } from "./useConsultationFilterDefinitions";

/** The pharmacists' list of consultations and follow-ups, the newest first. Renewals have a list of their own. */
export function ConsultationsPage() {
  const { t } = useTranslation("adminConsultations");
  const filterDefinitions = useConsultationFilterDefinitions();
  // Filter ids tie this together: the defaults, the definitions and getConsultationsVariables must
  // use the same ones. The query repeats every 30 seconds, which brings in colleagues' changes.
  const { data, table, filterBar } = useListQuery(GetFormConsultationsAndFollowUpsDocument, {
    defaultFilters: consultationDefaultFilters,
    limit: 100,
    getVariables: getConsultationsVariables,
    // The total comes from the aggregate, since the rows at hand are just one page.
    getCount: (answer) => answer.form_consultation_and_follow_up_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });

  return (
    <AdminListLayout title={t("title")} pagination={table.pagination}>
      <FilterBar filters={filterDefinitions} {...filterBar} />
      <ConsultationsTable data={data?.form_consultation_and_follow_up ?? []} {...table} />
    </AdminListLayout>
  );
}
