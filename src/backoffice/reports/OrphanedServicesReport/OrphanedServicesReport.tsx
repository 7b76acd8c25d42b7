/*
 * Pages through the services that the query returns for a period, and asks again every 30 seconds.
 * The period is fixed when the page mounts: readPeriod computes it from the clock and the
 * configuration, and an effect keeps it in lastPeriod, which outlives the component. Coming back
 * through the browser's history takes up that kept period, while other navigation computes a new
 * one.
 */
import { subHours } from "date-fns";
import { useEffect, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigationType } from "react-router-dom";
import { buildConfig } from "@/core/config/buildConfig";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { useListQuery } from "@/kit/data/useListQuery";
import { AdminListLayout } from "@/kit/layout/AdminListLayout";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { Day } from "@/kit/typography/Day";
import { ClientLink } from "../../clients/ClientLink";
import { OrphanedServicesDocument, type OrphanedServicesQuery } from "./OrphanedServicesReport.generated";

type OrphanedService = OrphanedServicesQuery["service"][number];

/** What was dispensed and is on no invoice, though there was time for one. */
export function OrphanedServicesReport() {
  const { t } = useTranslation("adminReports");
  // Rows would move from page to page if the limit went on with the clock.
  const isWayBack = useNavigationType() === "POP";
  // The first page load counts as POP too, but lastPeriod is still undefined then, so readPeriod
  // steps in. The initializer runs only on mount, so polling and paging go on with the same
  // limits.
  const [period] = useState(() => (isWayBack && lastPeriod) || readPeriod());
  // Saved after the commit, as rendering itself must not change a module variable.
  useEffect(() => {
    lastPeriod = period;
  }, [period]);
  const { data, table } = useListQuery(OrphanedServicesDocument, {
    getVariables: () => period,
    getCount: ({ services_aggregate }) => services_aggregate.aggregate?.count,
    pollInterval: 30_000,
  });

  return (
    <AdminListLayout title={t("orphanedServices.title")} pagination={table.pagination}>
      <DataTable columns={useColumns()} data={data?.service ?? []} {...table} />
    </AdminListLayout>
  );
}

/** Whoever goes back finds the rows that they have left. */
let lastPeriod: ReturnType<typeof readPeriod> | undefined;

/**
 * With a grace period of 24 hours, a page opened at 10:00 asks for services created before 10:00
 * the day before. Hours or an activation date that can't be read give an invalid date, on which
 * toISOString throws, so no query goes out with a broken limit.
 */
function readPeriod() {
  const { orphanedServices, servicesInvoices } = buildConfig;
  return {
    created_before: subHours(new Date(), Number(orphanedServices.gracePeriod.hours)).toISOString(),
    services_invoices_activation: new Date(servicesInvoices.activationDate).toISOString(),
  };
}

function useColumns() {
  const { t } = useTranslation("adminReports");
  const formatMoney = useMoneyFormatter();

  return useMemo(
    (): DataTableColumn<OrphanedService>[] => [
      {
        id: "client",
        Header: t("orphanedServices.client"),
        // Without a prescription or a patient there is no link to show.
        accessor: (row) => row.prescription?.patient && <ClientLink client={row.prescription.patient} />,
      },
      {
        id: "rxNumber",
        Header: t("orphanedServices.rxNumber"),
        // Takes the source's prefix off the number; an id without it is shown as it is.
        accessor: ({ prescription }) => prescription?.external_id?.replace("LOGIPHARM#", ""),
      },
      { id: "product", Header: t("orphanedServices.product"), accessor: ({ drug }) => drug?.name, wraps: true },
      { id: "quantity", Header: t("orphanedServices.quantity"), accessor: "quantity" },
      {
        id: "totalCost",
        Header: t("orphanedServices.totalCost"),
        // A missing price is shown as an amount of zero.
        accessor: ({ price }) => formatMoney(price ?? 0),
      },
      {
        id: "createdAt",
        Header: t("orphanedServices.createdAt"),
        accessor: ({ created_at }) => <Day of={created_at} />,
      },
    ],
    [t, formatMoney],
  );
}
