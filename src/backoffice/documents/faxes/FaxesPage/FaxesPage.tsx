/*
 * Shows a page of faxes with a filter by type. `useListQuery` turns the filters into query
 * variables through `getFaxesVariables` and asks again every 30 seconds. What it returns is shared
 * out: `filterBar` to the filters, `table` to the pagination and the rows. Until data comes the
 * table gets an empty list.
 */
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { FilterBar } from "@/kit/table/FilterBar";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import { config_fax_type_enum } from "@/schema/generated/enumerations";
import { FaxesTable } from "../FaxesTable";
import { FaxesDocument } from "./FaxesPage.generated";
import { getFaxesVariables } from "./getFaxesVariables";

const defaultFilters = [{ id: "fax_type", value: [] }];

/** The faxes that the pharmacy received, or those that it sent, the newest first. */
export function FaxesPage() {
  const { t } = useTranslation("adminFaxes");
  const { data, table, filterBar } = useListQuery(FaxesDocument, {
    defaultFilters,
    getVariables: getFaxesVariables,
    // Counts what the query's aggregate covers, since `faxes` may hold just the rows of one page.
    getCount: ({ fax_aggregate }) => fax_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });
  const typeFilter: FilterDefinition = { id: "fax_type", label: t("faxType"), multiple: true, groups: typeGroups };

  return (
    <AdminListLayout title={t("title")} pagination={table.pagination}>
      <FilterBar filters={[typeFilter]} {...filterBar} />
      <FaxesTable faxes={data?.faxes ?? []} {...table} />
    </AdminListLayout>
  );
}

/**
 * Built from the generated enumeration, so a new fax type becomes a choice without a change here.
 */
const typeGroups: FilterDefinition["groups"] = [
  { filters: Object.values(config_fax_type_enum).map((value) => ({ value, label: titleCase(value) })) },
];
