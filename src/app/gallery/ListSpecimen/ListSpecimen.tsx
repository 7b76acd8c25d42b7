/*
 * Shows a work queue whose data comes through Apollo from a client that answers inside the page.
 * useListQuery turns the filters into variables by way of getVariables and supplies props for both
 * the table and the filter bar. An edited cell goes through saveCell to useRecordSave with a
 * refetch to follow, so that a record which no longer fits the filters leaves. The ids done, sort
 * and status tie the defaults, the controls and getVariables together.
 */
import { ApolloProvider } from "@apollo/client/react";
import { IonContent, IonPage } from "@ionic/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { useListQuery } from "@/kit/data/useListQuery";
import { BoxIcon } from "@/kit/icons/pictures";
import { LanguageSwitcher } from "@/kit/language/LanguageSwitcher";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { SideMenu, SideMenuLink } from "@/kit/navigation/SideMenu";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { DataTable } from "@/kit/table/DataTable";
import { FilterBar } from "@/kit/table/FilterBar";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import { config_upload_status_enum } from "@/schema/generated/enumerations";
import { createSpecimenClient } from "./createSpecimenClient";
import { ChangeListSpecimenDocument, ListSpecimenDocument, ListSpecimenNowDocument } from "./ListSpecimen.generated";
import styles from "./ListSpecimen.module.css";
import { type SpecimenRow, useSpecimenColumns } from "./useSpecimenColumns";

const defaultFilters: ColumnFilter[] = [
  { id: "done", value: "exclude_done" },
  { id: "sort", value: "asc" },
  { id: "status", value: [] },
];

/** A queue as the back office builds them, beside a menu as wide as the staff's. */
export function ListSpecimen() {
  const { t } = useTranslation("common");
  // The function is passed, not called, so React uses it for the initial state alone. A client
  // made anew on each render would bring back all 250 rows unedited.
  const [client] = useState(createSpecimenClient);

  return (
    <IonPage>
      <IonContent>
        <div className={styles.frame}>
          <div className={styles.menu}>
            <SideMenu label={t("select")} foot={<LanguageSwitcher />}>
              <SideMenuLink to="/gallery/List" icon={<BoxIcon />}>
                {t("menu.links.orders")}
              </SideMenuLink>
            </SideMenu>
          </div>
          <div className={styles.page}>
            <ApolloProvider client={client}>
              <Queue />
            </ApolloProvider>
          </div>
        </div>
      </IonContent>
    </IonPage>
  );
}

/**
 * Stands apart from the frame because its hooks need the client that ApolloProvider supplies from
 * above.
 */
function Queue() {
  const { t } = useTranslation(["opsManager", "common"]);
  const columns = useSpecimenColumns();
  const runAction = useAsyncAction();
  const save = useRecordSave({ update: ChangeListSpecimenDocument, now: ListSpecimenNowDocument, isShownAtOnce: true });
  const { data, table, filterBar, refetch } = useListQuery(ListSpecimenDocument, {
    defaultFilters,
    limit: 100,
    getVariables,
    // Covers all records that fit the filters, not just the page of up to 100, and is undefined
    // where the aggregate is null.
    getCount: ({ prescription_upload_aggregate }) => prescription_upload_aggregate.aggregate?.count,
  });

  // The column's id becomes the name of the field to save, so an editable column must be called
  // like its field: ticking Done saves { done: true }.
  const saveCell = (row: SpecimenRow, columnId: string, value: unknown) =>
    runAction(() => save(row, { [columnId]: value }), { finally: refetch });

  const sort: FilterDefinition = {
    id: "sort",
    label: t("orders.orderBy"),
    groups: [
      {
        filters: [
          { value: "asc", label: t("orders.ASC") },
          { value: "desc", label: t("orders.DESC") },
        ],
      },
    ],
  };

  return (
    <AdminPageLayout title={t("prescriptionUploads.title")}>
      <FilterBar filters={[sort]} {...filterBar} />
      <DataTable columns={columns} data={data?.prescription_upload ?? []} onActionTaken={saveCell} {...table} />
    </AdminPageLayout>
  );
}

function getVariables(filters: ColumnFilter[]) {
  // With no status chosen the condition is left out, as an empty _in would match no row. The
  // defaults give where { done: { _eq: false } } and created_at asc.
  const statuses = getChosenValues(filters, "status", config_upload_status_enum);
  // Anything but desc, even a cleared filter, means the oldest first.
  const isDescending = getChosenValues(filters, "sort").includes("desc");
  return {
    where: {
      ...(statuses.length > 0 && { upload: { status: { _in: statuses } } }),
      ...(getChosenValues(filters, "done").includes("exclude_done") && { done: { _eq: false } }),
    },
    orderBy: [{ created_at: isDescending ? ("desc" as const) : ("asc" as const) }],
  };
}
