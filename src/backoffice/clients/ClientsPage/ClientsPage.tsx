import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { Loader } from "@/kit/feedback/Loader";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { FilterBar } from "@/kit/table/FilterBar";
import { Pagination } from "@/kit/table/Pagination";
import { ClientsTable } from "../ClientsTable";
import { ClientsDocument } from "./ClientsPage.generated";
import { getClientsVariables } from "./clientFilters";
import { DateRegisteredFilter } from "./DateRegisteredFilter";
import { useClientFilterDefinitions } from "./useClientFilterDefinitions";

const defaultFilters = [
  { id: "origin", value: [] },
  { id: "program", value: [] },
  { id: "status", value: [] },
];

/** All patients and leads, the newest first. */
export function ClientsPage() {
  const { t } = useTranslation("adminClients");
  usePageTitle(t("title"));
  const filterDefinitions = useClientFilterDefinitions();
  const { data, loading, pagination, filterBar } = useListQuery(ClientsDocument, {
    defaultFilters,
    getVariables: getClientsVariables,
    getCount: (clients) => clients.patient_and_acquired_patient_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });

  return (
    <AdminPageLayout title={t("title")} actions={<Pagination {...pagination} />}>
      <FilterBar filters={filterDefinitions} {...filterBar}>
        <DateRegisteredFilter {...filterBar} />
      </FilterBar>
      {data ? <ClientsTable data={data.patient_and_acquired_patient} loading={loading} /> : <Loader />}
      <Pagination {...pagination} />
    </AdminPageLayout>
  );
}
