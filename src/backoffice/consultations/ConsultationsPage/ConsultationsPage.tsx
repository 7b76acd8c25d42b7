import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { Loader } from "@/kit/feedback/Loader";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { FilterBar } from "@/kit/table/FilterBar";
import { Pagination } from "@/kit/table/Pagination";
import { ConsultationsTable } from "../ConsultationsTable";
import { GetFormConsultationsAndFollowUpsDocument } from "./ConsultationsPage.generated";
import { consultationDefaultFilters, getConsultationsVariables } from "./consultationFilters";
import { useConsultationFilterDefinitions } from "./useConsultationFilterDefinitions";

/** The pharmacists' list of consultations and follow-ups, the newest first. Renewals have a list of their own. */
export function ConsultationsPage() {
  const { t } = useTranslation("adminConsultations");
  usePageTitle(t("title"));
  const filterDefinitions = useConsultationFilterDefinitions();
  const { data, loading, pagination, filterBar } = useListQuery(GetFormConsultationsAndFollowUpsDocument, {
    defaultFilters: consultationDefaultFilters,
    limit: 100,
    getVariables: getConsultationsVariables,
    getCount: (answer) => answer.form_consultation_and_follow_up_aggregate.aggregate?.count,
  });

  return (
    <AdminPageLayout title={t("title")} actions={<Pagination {...pagination} />}>
      <FilterBar filters={filterDefinitions} {...filterBar} />
      {data ? <ConsultationsTable data={data.form_consultation_and_follow_up} loading={loading} /> : <Loader />}
      <Pagination {...pagination} />
    </AdminPageLayout>
  );
}
