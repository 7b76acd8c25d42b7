/*
 * Shows the day's shipments as an accordion with one panel for each combination of carrier, hub
 * and delay. The rows of the query are grouped by the text that describePile builds, and this text
 * is at once the grouping key, the React key and the start of the panel's title. The columns
 * shared with the other report come from getShipmentColumns, and useColumns adds two of its own.
 * Loader and failure appear only while there is no data.
 */
import { useQuery } from "@apollo/client/react";
import type { TFunction } from "i18next";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { groupBy } from "@/core/utilities/arrayHelpers";
import { formatDate } from "@/core/utilities/formatDate";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { addDelay, shipmentRateDelay } from "@/domain/delivery/shipmentDelay";
import { useRefetchOnVisit } from "@/kit/data/useRefetchOnVisit";
import { Failure } from "@/kit/feedback/Failure";
import { Loader } from "@/kit/feedback/Loader";
import { AccordionPanel } from "@/kit/layout/AccordionPanel";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { useIsPrinting } from "@/kit/layout/useIsPrinting";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { DataTable } from "@/kit/table/DataTable";
import type { DataTableColumn } from "@/kit/table/DataTableColumn";
import { getShipmentColumns } from "../shipmentColumns";
import { DailyShipmentsDocument, type DailyShipmentsQuery } from "./DailyShipmentsReport.generated";

type DailyShipment = DailyShipmentsQuery["shipment"][number];

/** What the carriers take today, each with its own pile. */
export function DailyShipmentsReport() {
  const { t } = useTranslation(["adminReports", "adminOrders"]);
  usePageTitle(t("dailyShipments.title"));
  const columns = useColumns();
  const { data, error, ...answer } = useQuery(DailyShipmentsDocument);
  useRefetchOnVisit(answer);
  // While this is true, each panel is forced open. Otherwise `open` gets undefined and not false,
  // so that a panel follows its own state from defaultOpen on; false would hold it shut.
  const isPrinting = useIsPrinting();

  const piles = groupBy(data?.shipment ?? [], (shipment) => describePile(shipment, t));
  // The count waits for the data, so "(0)" means that the answer came and was empty.
  const count = data ? ` (${data.shipment.length})` : "";
  return (
    <AdminPageLayout title={`${t("dailyShipments.title")}${count}`}>
      {!data && (error ? <Failure error={error} /> : <Loader />)}
      {[...piles].map(([pile, shipments], index) => (
        <AccordionPanel
          key={pile}
          defaultOpen={index === 0}
          // On paper nobody can open the others.
          open={isPrinting || undefined}
          title={`${pile} | ${t("dailyShipments.shipments", { count: shipments.length })}`}
        >
          <DataTable columns={columns} data={shipments} />
        </AccordionPanel>
      ))}
    </AdminPageLayout>
  );
}

/** The carrier, its hub, and how long it takes. */
function describePile(
  { provider, hub, shipment_rate_v3 }: DailyShipment,
  t: TFunction<["adminReports", "adminOrders"]>,
) {
  // The order of the cases matters: 0 is the same day whatever the type, and 1 is the next day
  // only in calendar days. One business day falls through to the last line with n = 1, while two
  // calendar days give undefined and add nothing to the description.
  const describeDelay = ({ delay, delay_type }: NonNullable<DailyShipment["shipment_rate_v3"]>) => {
    if (delay === 0) return t("adminOrders:delay.sameDay");
    if (delay === 1 && delay_type === "CALENDAR_DAYS") return t("adminOrders:delay.nextDay");
    return delay_type === "BUSINESS_DAYS" ? t("adminOrders:delay.nBusinessDays", { n: delay }) : undefined;
  };
  const delay = shipment_rate_v3 && describeDelay(shipment_rate_v3);
  // A missing hub or delay is dropped together with its separator, so a pile may be named by its
  // carrier alone.
  return [t(`adminOrders:carrierEnum.${provider}`), hub, delay].filter(Boolean).join(" | ");
}

function useColumns() {
  const { t } = useTranslation(["adminReports", "adminOrders"]);
  // getShipmentColumns takes a translator bound to adminOrders alone; the `t` above looks up keys
  // without a prefix in adminReports.
  const { t: tOrders } = useTranslation("adminOrders");
  const language = useLanguage();

  return useMemo((): DataTableColumn<DailyShipment>[] => {
    const { order, patient, status, priority } = getShipmentColumns<DailyShipment>(tOrders);
    // The spreads replace the header and keep id, accessor and width. The widths make up the whole
    // table: 16 + 26 + 17 + 14 + 15 + 12 = 100%. Change one and another has to give way. The
    // arrival date stays empty without a rate or a shipping date.
    return [
      { ...order, Header: t("dailyShipments.id") },
      { ...patient, Header: t("dailyShipments.patient") },
      { id: "trackingNumber", Header: t("dailyShipments.trackingNumber"), accessor: "tracking_number", width: "17%" },
      {
        id: "arrivalDate",
        Header: t("dailyShipments.arrivalDate"),
        // The list is of the pharmacy's day, which needn't be the one of this computer.
        accessor: ({ shipping_date, shipment_rate_v3: rate }) =>
          rate &&
          shipping_date &&
          formatDate(addDelay(parseServerDate(shipping_date), shipmentRateDelay(rate)), language),
        width: "14%",
      },
      status,
      priority,
    ];
  }, [t, tOrders, language]);
}
