/*
 * Puts the dashboard together from one list query, whose result feeds the table, the paging and
 * the filter bar. The quick filters, the filter bar and the sort control all act on the same
 * selected filters, which buildOrdersDashboardVariables turns into the query's variables.
 */
import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { FilterBar } from "@/kit/table/FilterBar";
import { AdminOrdersTable } from "../AdminOrdersTable";
import { OrderSortControl } from "./OrderSortControl";
import { OrdersDashboardDocument } from "./OrdersDashboardPage.generated";
import { buildOrdersDashboardVariables, ORDERS_DASHBOARD_DEFAULT_FILTERS } from "./ordersDashboardFilters";
import { findQuickFilter, ordersQuickFilterPreset, ordersQuickFilters } from "./ordersQuickFilterPreset";
import { useOrdersDashboardFilterDefinitions } from "./useOrdersDashboardFilterDefinitions";

/**
 * An empty list puts no condition on the query, so at first only the sorting has a value.
 */
const defaultFilters = [
  ...ORDERS_DASHBOARD_DEFAULT_FILTERS,
  { id: "progression", value: [] },
  { id: "payment", value: [] },
  { id: "carrier", value: [] },
];

/** The orders that the pharmacy works on, by what they need next. */
export function OrdersDashboardPage() {
  const { t } = useTranslation("opsManager");
  const filterDefinitions = useOrdersDashboardFilterDefinitions();
  // A page holds 100 orders. While there is no data yet, the table gets an empty list.
  const { data, table, filterBar } = useListQuery(OrdersDashboardDocument, {
    defaultFilters,
    limit: 100,
    getVariables: buildOrdersDashboardVariables,
    // Counts by the aggregate, since the orders received are one page only.
    getCount: ({ orders_dashboard_aggregate }) => orders_dashboard_aggregate.aggregate?.count,
  });
  // Worked out from the filters instead of being stored, so the buttons follow a change made in
  // the filter bar too. Choosing the active quick filter again applies an empty list of filters,
  // which takes it off.
  const quickFilter = findQuickFilter(filterBar.selectedFilters);

  return (
    <AdminListLayout
      title={t("orders.title")}
      pagination={table.pagination}
      actions={
        <ButtonSelectField
          name="quickFilter"
          unique
          compact
          fluid={false}
          options={ordersQuickFilters.map((value) => ({ value, label: t(`orders.${value}`) }))}
          value={quickFilter}
          onChange={(chosen) =>
            filterBar.handleFilterChangeAndApplyFilters(chosen === quickFilter ? [] : ordersQuickFilterPreset(chosen))
          }
        />
      }
    >
      <FilterBar filters={filterDefinitions} {...filterBar}>
        <OrderSortControl {...filterBar} />
      </FilterBar>
      <AdminOrdersTable orders={data?.orders ?? []} {...table} />
    </AdminListLayout>
  );
}
