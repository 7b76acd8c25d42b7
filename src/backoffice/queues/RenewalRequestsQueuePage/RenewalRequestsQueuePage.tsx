import { useTranslation } from "react-i18next";
import { type ColumnFilter, getChosenValues } from "@/kit/data/ColumnFilter";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { FilterBar } from "@/kit/table/FilterBar";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import type { prescription_renewal_request_bool_exp } from "@/schema/generated/inputTypes";
import { PrescriptionRenewalRequestsTable } from "../../documents/renewals/PrescriptionRenewalRequestsTable";
import { GetPrescriptionRenewalRequestsDocument } from "./RenewalRequestsQueuePage.generated";

const defaultFilters: ColumnFilter[] = [{ id: "renewalStatus", value: "not_completed" }];

/** Prescriptions that doctors are asked to renew, the newest request first. */
export function RenewalRequestsQueuePage() {
  const { t } = useTranslation("opsManager");
  const { data, table, filterBar } = useListQuery(GetPrescriptionRenewalRequestsDocument, {
    defaultFilters,
    limit: 100,
    getVariables,
    getCount: ({ prescription_renewal_request_aggregate }) => prescription_renewal_request_aggregate.aggregate?.count,
  });

  return (
    <AdminListLayout title={t("prescriptionRenewalRequests.title")} pagination={table.pagination}>
      <FilterBar filters={useRenewalStatusFilterDefinitions()} {...filterBar} />
      <PrescriptionRenewalRequestsTable
        prescriptionsRenewalRequests={data?.prescription_renewal_request ?? []}
        {...table}
      />
    </AdminListLayout>
  );
}

const conditions: Record<string, prescription_renewal_request_bool_exp> = {
  follow_up_required: { prescription_renewal_request_items: { status: { _eq: "IN_PROGRESS" } } },
  not_completed: { not_completed: { _eq: true } },
  completed: { not_completed: { _eq: false } },
};

function getVariables(filters: ColumnFilter[]) {
  const [chosen = ""] = getChosenValues(filters, "renewalStatus");
  const isLive = { deleted_at: { _is_null: true }, patient: { deleted_at: { _is_null: true } } };
  return { where: { _and: [isLive, conditions[chosen] ?? {}] } };
}

function useRenewalStatusFilterDefinitions(): FilterDefinition[] {
  const { t } = useTranslation("adminPrescriptionRenewals");
  const choices = {
    follow_up_required: t("renewalStatus.status.followUpRequired"),
    completed: t("renewalStatus.status.completed"),
    not_completed: t("renewalStatus.status.notCompleted"),
  };
  return [
    {
      id: "renewalStatus",
      label: t("renewalStatus.title"),
      groups: [{ filters: Object.entries(choices).map(([value, label]) => ({ value, label })) }],
    },
  ];
}
