/*
 * Lists shipments in one section per shipping date, kept up to date by a live query. Each answer
 * is grouped by its raw shipping_date, and each group becomes a table with the same columns. These
 * come from getShipmentColumns, with carrier and tracking number put in the middle.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { groupBy } from "@/core/utilities/arrayHelpers";
import { formatDate } from "@/core/utilities/formatDate";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { Failure } from "@/kit/feedback/Failure";
import { Loader } from "@/kit/feedback/Loader";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { TrackingNumber } from "../../orders/shipments/TrackingNumber";
import { getShipmentColumns } from "../shipmentColumns";
import { ShipmentsDocument, type ShipmentsQuery } from "./ShipmentsReport.generated";

type ShipmentRow = ShipmentsQuery["shipments"][number];

/** Every parcel on its way, by the day on which the carrier took it. */
export function ShipmentsReport() {
  const { t } = useTranslation("adminReports");
  const language = useLanguage();
  usePageTitle(t("shipments.title"));
  const columns = useColumns();
  const { data, error } = useLiveQuery(ShipmentsDocument, {});
  // Regrouped only when a new answer comes. Shipments without a shipping date share one group,
  // whose title is "-". Nothing here sorts the days or the rows, so their order rests on that of
  // the answer.
  const days = useMemo(() => groupBy(data?.shipments ?? [], ({ shipping_date }) => shipping_date), [data]);

  return (
    <AdminPageLayout title={t("shipments.title")}>
      {!data && (error ? <Failure error={error} /> : <Loader />)}
      {[...days].map(([day, shipments]) => (
        <Section key={day} title={day ? formatDate(day, language, "full") : "-"}>
          <DataTable columns={columns} data={shipments} />
        </Section>
      ))}
    </AdminPageLayout>
  );
}

function useColumns() {
  const { t } = useTranslation("adminOrders");

  return useMemo((): DataTableColumn<ShipmentRow>[] => {
    const { order, patient, status, priority } = getShipmentColumns<ShipmentRow>(t);
    // The fixed widths add up to the whole table: 16 + 26 + 14 + 17 + 15 + 12 = 100%. As each
    // section has a table of its own, only these widths keep the columns aligned from one day to
    // the next.
    return [
      order,
      patient,
      { id: "carrier", Header: t("carrier"), accessor: ({ provider }) => t(`carrierEnum.${provider}`), width: "14%" },
      {
        id: "trackingNumber",
        Header: t("trackingNumber"),
        accessor: (row) => <TrackingNumber parcel={row} />,
        width: "17%",
      },
      status,
      priority,
    ];
  }, [t]);
}
