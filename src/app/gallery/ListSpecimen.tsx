/*
 * Shows a table of 250 made-up rows that can be filtered and sorted with no server behind it.
 * useUrlFilters holds the filters; their debounced copy goes through findRows, whose result is
 * counted for usePagination and then cut to the current page. The column filters and the bar above
 * the table change the same filters, so both must use the ids that findRows looks up.
 */
import { IonContent, IonPage } from "@ionic/react";
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import { usePagination } from "@/kit/data/usePagination";
import { useUrlFilters } from "@/kit/data/useUrlFilters";
import { Tag } from "@/kit/feedback/Tag";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { DataTable } from "@/kit/table/DataTable";
import { DropdownColumnFilter } from "@/kit/table/DropdownColumnFilter";
import { FilterBar, type FilterDefinition } from "@/kit/table/FilterBar";
import { config_upload_status_enum as status } from "@/schema/generated/enumerations";

interface Row {
  id: number;
  name: string;
  status: string;
}

const statuses = Object.values(status);

/**
 * 37 and 250 share no factor, so the names run through 000 to 249 without a repeat but out of step
 * with the ids: id 2 gets 037, and id 8 gets 009 (7 * 37 = 259). Sorting by name thus visibly
 * changes the order.
 */
const allRows: Row[] = Array.from({ length: 250 }, (_, index) => ({
  id: index + 1,
  name: `Patient ${String((index * 37) % 250).padStart(3, "0")}`,
  status: statuses[index % statuses.length]!,
}));

const defaultFilters: ColumnFilter[] = [
  { id: "sort", value: "id" },
  { id: "status", value: [] },
];

/** A list as the back office builds them: page, filters and order stand in the address. */
export function ListSpecimen() {
  const { t } = useTranslation("common");
  // At 100 rows a page the full list has three pages, the last one from offset 200 with 50 rows.
  const { limit, offset, setRowCount, ...pagination } = usePagination(100);
  const { filters, debouncedFilters, initialRender, ...address } = useUrlFilters(defaultFilters);

  // During the initial render there are no rows, and the table is told that it is loading.
  const rows = initialRender ? [] : findRows(debouncedFilters);
  // Counts the filtered rows, not the slice on show, or the pagination would never learn of more
  // than one page.
  useEffect(() => setRowCount(rows.length), [rows.length, setRowCount]);

  const sort: FilterDefinition = {
    id: "sort",
    label: t("select"),
    groups: [
      {
        filters: [
          { value: "id", label: { text: "Id", color: "TRANSPARENT" } },
          { value: "name", label: { text: "Name", color: "TRANSPARENT" } },
        ],
      },
    ],
  };

  return (
    <IonPage>
      <IonContent>
        <AdminPageLayout title={t("menu.links.orders")}>
          <DataTable
            data={rows.slice(offset, offset + limit)}
            loading={initialRender}
            filters={filters}
            onFilterChanged={address.handleFilterChangeAndApplyFilters}
            pagination={pagination}
            globalFilters={
              <FilterBar
                filters={[sort]}
                selectedFilters={filters}
                onFilterChanged={address.handleFilterChange}
                onApplyFilters={address.applyFilters}
                handleFilterChangeAndApplyFilters={address.handleFilterChangeAndApplyFilters}
              />
            }
            columns={[
              { id: "id", Header: "Id", accessor: "id", width: 80 },
              { id: "name", Header: "Name", accessor: "name" },
              {
                id: "status",
                Header: "Status",
                accessor: "status",
                width: 280,
                Cell: ({ value }) => <Tag type="default">{titleCase(value)}</Tag>,
                // The options show a title-cased text but carry the raw enumeration value, which
                // is what findRows compares with a row's status.
                Filter: ({ column }) => (
                  <DropdownColumnFilter
                    column={column}
                    dropdownProps={{
                      multiple: true,
                      options: statuses.map((value) => ({ key: value, text: titleCase(value), value })),
                    }}
                  />
                ),
              },
            ]}
          />
        </AdminPageLayout>
      </IonContent>
    </IonPage>
  );
}

/** What the back end does for a real list. */
function findRows(filters: ColumnFilter[]) {
  const filterOf = (id: string) => filters.find((filter) => filter.id === id)?.value;
  const chosen = filterOf("status");
  const found = allRows.filter((row) => !Array.isArray(chosen) || chosen.includes(row.status));
  // Any order but name, or none, keeps the rows by rising id, as filter found them.
  return filterOf("sort") === "name" ? found.toSorted((a, b) => a.name.localeCompare(b.name)) : found;
}
