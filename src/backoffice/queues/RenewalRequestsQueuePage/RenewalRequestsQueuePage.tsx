/*
 * Shows staff the prescription renewal requests, with a filter on their progress above the table.
 * useListQuery gets the chosen filters' variables from getRenewalRequestsVariables and returns the
 * data, along with props that are spread into the filter bar and the table. The filter's id and
 * values are plain strings that the variables' function looks up, so both places must change
 * together.
 */
import { useTranslation } from "react-i18next";
import type { ColumnFilter } from "@/kit/data/ColumnFilter";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { FilterBar } from "@/kit/table/FilterBar";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import { PrescriptionRenewalRequestsTable } from "../../documents/renewals/PrescriptionRenewalRequestsTable";
import { getRenewalRequestsVariables } from "./getRenewalRequestsVariables";
import { GetPrescriptionRenewalRequestsDocument } from "./RenewalRequestsQueuePage.generated";

const defaultFilters: ColumnFilter[] = [{ id: "renewalStatus", value: "not_completed" }];

/** Prescriptions that doctors are asked to renew, the newest request first. */
export function RenewalRequestsQueuePage() {
  const { t } = useTranslation("opsManager");
  const { data, table, filterBar } = useListQuery(GetPrescriptionRenewalRequestsDocument, {
    defaultFilters,
    limit: 100,
    getVariables: getRenewalRequestsVariables,
    // The total comes from the aggregate, since the rows of one page number 100 at most and can't
    // tell it.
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

/**
 * Calls a hook itself, so the page has to call it on each render, under no condition.
 */
function useRenewalStatusFilterDefinitions(): FilterDefinition[] {
  const { t } = useTranslation("adminPrescriptionRenewals");
  // The choices appear in the order of these keys. A key without a condition in
  // getRenewalRequestsVariables would filter nothing.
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
