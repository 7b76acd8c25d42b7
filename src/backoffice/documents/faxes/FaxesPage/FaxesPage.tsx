import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { useListQuery } from "@/kit/data/useListQuery";
import { Loader } from "@/kit/feedback/Loader";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { FilterBar, type FilterDefinition } from "@/kit/table/FilterBar";
import { Pagination } from "@/kit/table/Pagination";
import { config_fax_type_enum } from "@/schema/generated/enumerations";
import { FaxesTable } from "../FaxesTable";
import { FaxesDocument } from "./FaxesPage.generated";
import { getFaxesVariables } from "./getFaxesVariables";

const defaultFilters = [{ id: "fax_type", value: [] }];

/** The faxes that the pharmacy received, or those that it sent, the newest first. */
export function FaxesPage() {
  const { t } = useTranslation("adminFaxes");
  usePageTitle(t("title"));
  const { data, loading, pagination, filterBar } = useListQuery(FaxesDocument, {
    defaultFilters,
    getVariables: getFaxesVariables,
    getCount: ({ fax_aggregate }) => fax_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });
  const typeFilter: FilterDefinition = { id: "fax_type", label: t("faxType"), multiple: true, groups: typeGroups };

  return (
    <AdminPageLayout title={t("title")} actions={<Pagination {...pagination} />}>
      <FilterBar filters={[typeFilter]} {...filterBar} />
      {data ? <FaxesTable faxes={data.faxes} loading={loading} /> : <Loader />}
      <Pagination {...pagination} />
    </AdminPageLayout>
  );
}

const typeGroups: FilterDefinition["groups"] = [
  {
    filters: Object.values(config_fax_type_enum).map((value) => ({
      value,
      label: { text: titleCase(value), color: "TRANSPARENT" },
    })),
  },
];
