/*
 * Lists insurance cards by status, starting with those that wait for a decision. The chosen status
 * becomes a where clause in getPublicInsurancesVariables, and PublicInsurancesTable shows the rows
 * and lets staff decide on them. After a decision the table calls refetch, so that the list
 * follows the new status.
 */
import { useTranslation } from "react-i18next";
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { FilterBar } from "@/kit/table/FilterBar";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import { config_insurance_status_enum } from "@/schema/generated/enumerations";
import type { public_insurance_bool_exp } from "@/schema/generated/inputTypes";
import { GetPublicInsurancesDocument } from "./PublicInsurancesQueuePage.generated";
import { PublicInsurancesTable } from "./PublicInsurancesTable";

const defaultFilters: ColumnFilter[] = [{ id: "status", value: "PENDING" }];

/** Health insurance cards with another number than the pharmacy's system has. */
export function PublicInsurancesQueuePage() {
  const { t } = useTranslation("opsManager");
  const { data, table, filterBar, refetch } = useListQuery(GetPublicInsurancesDocument, {
    defaultFilters,
    limit: 100,
    getVariables: getPublicInsurancesVariables,
    getCount: ({ public_insurance_aggregate }) => public_insurance_aggregate.aggregate?.count,
  });

  return (
    <AdminListLayout title={t("publicInsurancesToValidate.title")} pagination={table.pagination}>
      <FilterBar filters={useStatusFilterDefinitions()} {...filterBar} />
      <PublicInsurancesTable publicInsurancesToValidate={data?.public_insurance ?? []} onDecided={refetch} {...table} />
    </AdminListLayout>
  );
}

function getPublicInsurancesVariables(filters: ColumnFilter[]) {
  // Both numbers must be there, the card's and the patient's, since the table sets one against the
  // other.
  const conditions: public_insurance_bool_exp[] = [
    {
      deleted_at: { _is_null: true },
      health_insurance_number: { _is_null: false },
      patient: { health_insurance_number: { _is_null: false } },
    },
  ];
  // The filter takes a single status, so only the first value is read. With none chosen, status is
  // undefined and cards of all statuses are listed.
  const [status] = getChosenValues(filters, "status", config_insurance_status_enum);
  if (status) conditions.push({ status: { _eq: status } });
  // A pending card is listed only if its number is marked as inconsistent. The other statuses
  // don't ask for the mark: PENDING gives two further conditions, ACCEPTED only the one on status.
  if (status === "PENDING") conditions.push({ health_insurance_number_inconsistent: { _eq: true } });
  return { where: { _and: conditions } };
}

function useStatusFilterDefinitions(): FilterDefinition[] {
  const { t } = useTranslation("opsManager");
  return [
    {
      id: "status",
      label: t("publicInsurancesToValidate.status.title"),
      groups: [
        {
          filters: Object.values(config_insurance_status_enum).map((value) => ({
            value,
            label: t(`publicInsurancesToValidate.status.${value}`),
          })),
        },
      ],
    },
  ];
}
