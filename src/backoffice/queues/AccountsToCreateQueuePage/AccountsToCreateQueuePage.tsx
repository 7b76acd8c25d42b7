/*
 * Shows the patients that one list query returns, in a table of four columns with pagination. The
 * page component runs the query and hands its rows to the table, a memoized hook builds the
 * translated columns, and a small component chooses what the second column says of each patient.
 * Nothing is changed from here: the cells only display what the query has selected.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { Day } from "@/kit/typography/Day";
import { ClientLink } from "../../clients/ClientLink";
import { PatientStatusBadge } from "../../clients/PatientStatusBadge";
import { getEighteenYearsAgo } from "../getEighteenYearsAgo";
import { formatPartner, ListingReason, OwnerOfDependent } from "../ListingReason";
import {
  GetAccountsToCreateInLogipharmDocument,
  type GetAccountsToCreateInLogipharmQuery,
} from "./AccountsToCreateQueuePage.generated";

/** Patients whom the pharmacy's own system doesn't know yet, though they are ready for it. */
export function AccountsToCreateQueuePage() {
  const { t } = useTranslation("opsManager");
  const { data, table } = useListQuery(GetAccountsToCreateInLogipharmDocument, {
    limit: 100,
    getVariables,
    // The total comes from the aggregate, since the rows are limited: with 250 matches and 100
    // rows, their length would tell too little.
    getCount: ({ patient_aggregate }) => patient_aggregate.aggregate?.count,
  });

  // The columns come from a hook that is called within the JSX, so no early return may be put
  // above this line. Until data is there, the table gets an empty list.
  return (
    <AdminListLayout title={t("accountsToCreateInLogipharm.title")} pagination={table.pagination}>
      <DataTable columns={useAccountColumns()} data={data?.patient ?? []} {...table} />
    </AdminListLayout>
  );
}

/**
 * Passed as a function, so the date is worked out when it is called and not once when the module
 * loads.
 */
function getVariables() {
  return { eighteenYearsAgo: getEighteenYearsAgo() };
}

type AccountToCreateRow = GetAccountsToCreateInLogipharmQuery["patient"][number];

function useAccountColumns() {
  const { t } = useTranslation("opsManager");

  // The array stays the same until `t` changes, which is when the headers need new words.
  return useMemo(
    (): DataTableColumn<AccountToCreateRow>[] => [
      {
        id: "patient",
        Header: t("accountsToCreateInLogipharm.columns.patient"),
        accessor: (row) => <ClientLink client={row} />,
      },
      {
        id: "extra_info",
        Header: t("accountsToCreateInLogipharm.columns.extraInfo.header"),
        accessor: (row) => <ExtraInformation account={row} />,
      },
      {
        id: "status",
        Header: t("accountsToCreateInLogipharm.columns.status"),
        accessor: (row) => <PatientStatusBadge status={row.status} />,
      },
      {
        id: "created_at",
        Header: t("accountsToCreateInLogipharm.columns.createdAt"),
        accessor: ({ created_at }) => <Day of={created_at} />,
      },
    ],
    [t],
  );
}

/**
 * Being a dependent comes first: a dependent whom a partner has sent shows only the owner, not the
 * partner.
 */
function ExtraInformation({ account }: { account: AccountToCreateRow }) {
  const { t } = useTranslation("opsManager");
  const { status, acquired_patient, patient_group_dependencies } = account;
  if (status === "DEPENDENT") {
    return (
      <ListingReason title={t("accountsToCreateInLogipharm.columns.extraInfo.dependent")}>
        <OwnerOfDependent dependencies={patient_group_dependencies} />
      </ListingReason>
    );
  }
  // Without an origin there is no partner to name, and the cell stays empty.
  if (!acquired_patient?.origin) return null;
  return (
    <ListingReason title={t("accountsToCreateInLogipharm.columns.extraInfo.businessReferral")}>
      {t("accountsToCreateInLogipharm.columns.extraInfo.business")} {formatPartner(acquired_patient.origin)}
    </ListingReason>
  );
}
