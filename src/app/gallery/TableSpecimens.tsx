/*
 * Shows the filter bar, a data table with several kinds of cells, an empty table and a hover card.
 * The rows, the filters and the page number are three separate states: changing a filter or the
 * page updates its widget but leaves the rows as they are. An edit made in a table cell comes back
 * through onActionTaken and is written into the rows, from which the table and the card are drawn
 * again.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import { Tag } from "@/kit/feedback/Tag";
import { HoverCard, HoverCardContent } from "@/kit/layout/HoverCard";
import { DataTable } from "@/kit/table/DataTable";
import { FilterBar } from "@/kit/table/FilterBar";
import { TableCheckbox } from "@/kit/table/TableCheckbox";
import { TextCell } from "@/kit/table/TextCell";
import { Specimen, SpecimenGroup } from "./Specimen";

/**
 * Serves as the initial state only. Edits copy the array and the changed row, so these objects
 * stay as written and a new mount starts from them. The second row has a null note, which shows
 * how the text cell deals with an empty value.
 */
const somePeople = [
  { id: 1045, name: "Hélène Tremblay-O’Connor", note: "Rx 24 / 31", isActive: true },
  { id: 1046, name: "Jean-Sébastien Bélanger", note: null, isActive: false },
];

export function TableSpecimens() {
  // The first namespace is the default, so plain keys come from "common". The second is listed so
  // that it gets loaded for the note column's heading, whose key carries the prefix.
  const { t } = useTranslation(["common", "adminConsultations"]);
  const [people, setPeople] = useState(somePeople);
  // Starts with "yes" chosen for the filter whose id is "status"; the id and the value both have
  // to match those given to FilterBar. Its two change callbacks store the new filters in the same
  // way, and applying them separately does nothing.
  const [filters, setFilters] = useState<ColumnFilter[]>([{ id: "status", value: ["yes"] }]);
  const [page, setPage] = useState(3);

  // On an edit, map replaces only the row with the same id and keeps the others. For row 1045,
  // column "note" and value "x", the result is a copy of that row with note "x". The column id is
  // used as the property name, so a column that can be edited needs an id equal to its field. The
  // hover card reads the first row, so a changed name shows there too.
  return (
    <SpecimenGroup title="Tables">
      <Specimen name="FilterBar, DataTable, TextCell" from="table" stacked wide>
        <FilterBar
          filters={[
            {
              id: "status",
              label: t("complete"),
              multiple: true,
              groups: [
                {
                  filters: [
                    { value: "yes", label: t("yes"), color: "GREEN" },
                    { value: "no", label: t("no"), color: "RED" },
                  ],
                },
              ],
            },
          ]}
          selectedFilters={filters}
          onFilterChanged={setFilters}
          onApplyFilters={() => undefined}
          handleFilterChangeAndApplyFilters={setFilters}
        />
        <DataTable
          title={t("menu.links.orders")}
          data={people}
          columns={[
            { id: "id", Header: "U-", accessor: "id" },
            { id: "name", Header: t("email"), accessor: "name" },
            {
              id: "note",
              Header: t("adminConsultations:columns.note"),
              accessor: "note",
              // Passes all of the cell's props on, so that TextCell gets what the table knows
              // about the row and column.
              Cell: (cell) => <TextCell {...cell} />,
            },
            {
              id: "isActive",
              Header: t("complete"),
              // An accessor may be a function of the row instead of a field name; here it returns
              // the finished tag, so the column's value is an element and not the boolean.
              accessor: (row) => (
                <Tag type={row.isActive ? "success" : "danger"}>{row.isActive ? t("yes") : t("no")}</Tag>
              ),
            },
            {
              id: "selected",
              Header: t("selected"),
              accessor: (row) => (
                <TableCheckbox
                  checkboxProps={{
                    "aria-label": t("selected"),
                    checked: row.isActive,
                    // The tick follows isActive and a press changes no data.
                    onChange: () => undefined,
                  }}
                />
              ),
            },
          ]}
          onActionTaken={(row, columnId, value) =>
            setPeople(people.map((person) => (person.id === row.id ? { ...person, [columnId]: value } : person)))
          }
          pagination={{
            activePage: page,
            totalPages: 12,
            disabled: false,
            // The event is ignored, and only the page number is taken from the second argument.
            onPageChange: (_event, { activePage }) => setPage(activePage),
          }}
        />
      </Specimen>
      <Specimen name="DataTable" from="table" stacked>
        <DataTable data={[]} columns={[{ id: "name", Header: t("email") }]} />
      </Specimen>
      <Specimen name="HoverCard" from="table" stacked>
        <HoverCard fluid>
          <HoverCardContent buttons={<button type="button">{t("modify")}</button>}>{people[0]?.name}</HoverCardContent>
        </HoverCard>
      </Specimen>
    </SpecimenGroup>
  );
}
