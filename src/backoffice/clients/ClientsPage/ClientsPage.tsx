/*
 * Lists clients in a table that a filter bar narrows. The chosen filters go through
 * getClientsVariables to become the query's variables, and the rows that come back go to
 * ClientsTable, with an empty list standing in while there is no data. The date filter is a child
 * of the bar, because its pill isn't built from the filter definitions.
 */
import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { FilterBar } from "@/kit/table/FilterBar";
import { ClientsTable } from "../ClientsTable";
import { ClientsDocument } from "./ClientsPage.generated";
import { getClientsVariables } from "./clientFilters";
import { DateRegisteredFilter } from "./DateRegisteredFilter";
import { useClientFilterDefinitions } from "./useClientFilterDefinitions";

/**
 * The date filter has no entry here; DateRegisteredFilter adds its own once a day is chosen.
 */
const defaultFilters = [
  { id: "origin", value: [] },
  { id: "program", value: [] },
  { id: "status", value: [] },
];

/** All patients and leads, the newest first. */
export function ClientsPage() {
  const { t } = useTranslation("adminClients");
  const filterDefinitions = useClientFilterDefinitions();
  const { data, table, filterBar } = useListQuery(ClientsDocument, {
    defaultFilters,
    getVariables: getClientsVariables,
    getCount: (clients) => clients.patient_and_acquired_patient_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });

  return (
    <AdminListLayout title={t("title")} pagination={table.pagination}>
      <FilterBar filters={filterDefinitions} {...filterBar}>
        <DateRegisteredFilter {...filterBar} />
      </FilterBar>
      <ClientsTable data={data?.patient_and_acquired_patient ?? []} {...table} />
    </AdminListLayout>
  );
}
