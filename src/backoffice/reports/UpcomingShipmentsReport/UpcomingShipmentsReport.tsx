/*
 * Shows seven days, from today on, each with the orders that have to leave on it and a percentage
 * of the work done. A single polled query fetches orders by arrival date, over a wider range than
 * is shown, and getOrdersOfDay then picks those of each day by their shipping date. Which days are
 * open is read from the search parameters through useOpenDays, so it outlasts a reload. Day
 * chooses between a plain heading and a panel, and Stages turns the counts of countStages into
 * tags and a colour.
 */
import { useQuery } from "@apollo/client/react";
import { addDays, format, startOfToday } from "date-fns";
import { useTranslation } from "react-i18next";
import { useSearchParams } from "react-router-dom";
import { useLanguage } from "@/core/translation/useLanguage";
import { toggleItem } from "@/core/utilities/arrayHelpers";
import { formatDate } from "@/core/utilities/formatDate";
import { Failure } from "@/kit/feedback/Failure";
import { Loader } from "@/kit/feedback/Loader";
import { Tag } from "@/kit/feedback/Tag";
import { AccordionPanel } from "@/kit/layout/AccordionPanel";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { AdminOrdersTable } from "../../orders/AdminOrdersTable";
import { countStages, getOrdersOfDay, upcomingShipmentsProgress } from "./planShipments";
import { UpcomingShipmentsDocument, type UpcomingShipmentsQuery } from "./UpcomingShipmentsReport.generated";
import styles from "./UpcomingShipmentsReport.module.css";

/** How far the orders of the next seven days have come, by the day on which they must leave. */
export function UpcomingShipmentsReport() {
  const { t } = useTranslation("adminReports");
  usePageTitle(t("upcomingShipments.title"));
  const { openDays, toggleDay } = useOpenDays();
  const today = startOfToday();
  // The text form matters: planShipments compares days as strings, which works because yyyy-MM-dd
  // sorts by date. On 2026-03-10 the query runs from 2026-03-03 to 2026-03-20. The first render
  // after midnight moves the range and the seven days along.
  const getDay = (offset: number) => format(addDays(today, offset), "yyyy-MM-dd");
  const { data, error } = useQuery(UpcomingShipmentsDocument, {
    // What arrives in ten days may leave within seven; what should have arrived last week may still be here.
    variables: { minDate: getDay(-7), maxDate: getDay(10) },
    pollInterval: 10_000,
    // A tab in the background skips its turns, so it sends no request every ten seconds.
    skipPollAttempt: () => document.hidden,
  });

  // Each day is also given today's date, since getOrdersOfDay moves overdue orders from their own
  // day to today. Without it they would fall before the first panel and be seen nowhere.
  return (
    <AdminPageLayout title={t("upcomingShipments.title")}>
      {!data && (error ? <Failure error={error} /> : <Loader />)}
      {data &&
        Array.from({ length: 7 }, (_, offset) => getDay(offset)).map((day) => (
          <Day
            key={day}
            day={day}
            orders={getOrdersOfDay(data.orders, day, getDay(0))}
            isOpen={openDays.includes(day)}
            onToggle={() => toggleDay(day)}
          />
        ))}
    </AdminPageLayout>
  );
}

/** The open days stand in the address; opening one is no step to go back. */
function useOpenDays() {
  const [parameters, setParameters] = useSearchParams();
  // Splitting an empty text gives one empty item, which the filter removes; so no parameter, or
  // one left empty after the last day is closed, means that no day is open.
  const openDays = (parameters.get("dates") ?? "").split(",").filter(Boolean);
  const toggleDay = (day: string) =>
    setParameters(
      (now) => {
        // Only `dates` is set, so other search parameters stay as they are.
        now.set("dates", toggleItem(openDays, day).join(","));
        return now;
      },
      { replace: true },
    );
  return { openDays, toggleDay };
}

interface DayProps {
  day: string;
  orders: UpcomingShipmentsQuery["orders"];
  isOpen: boolean;
  onToggle: () => void;
}

function Day({ day, orders, isOpen, onToggle }: DayProps) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const date = formatDate(day, language, "withWeekday");

  // An empty day can't be opened. If its date is in the address, it stays there, and the panel
  // appears open once a poll brings an order.
  if (orders.length === 0) {
    return (
      <div className={styles.emptyDay}>
        <h2>{date}</h2>
        <span>{t("noShipmentPlanned")}</span>
      </div>
    );
  }
  // The panel is controlled: a click only changes the address, and the new parameters then open or
  // close it.
  return (
    <AccordionPanel
      title={
        <span className={styles.day}>
          <span className={styles.date}>{date}</span> <Stages orders={orders} />
        </span>
      }
      open={isOpen}
      onOpenChange={onToggle}
    >
      <AdminOrdersTable orders={orders} />
    </AccordionPanel>
  );
}

function Stages({ orders }: Pick<DayProps, "orders">) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const stages = countStages(orders);
  const all = stages.CONFIRMED;
  // Labels are measured against the paid orders, the other two stages against all of them.
  const totals = { RENEWED: all, VERIFIED: all, SHIPPING_LABEL_PRINTED: stages.paid };
  // With 5 orders, 3 renewed, 2 verified, 4 paid and 1 of these labelled, this is (3 + 2 + 1) / (2
  // * 5 + 4), about 43% and so red. Day leaves out this component when there are no orders, which
  // would make it 0 / 0.
  const progress = upcomingShipmentsProgress(stages);
  const color = progress >= 1 ? styles.green : progress >= 0.5 ? styles.yellow : styles.red;

  return (
    <span className={styles.stages}>
      <Tag large arrow type="success">
        {all} {t("lifecycle.CONFIRMED")}
      </Tag>
      {(["RENEWED", "VERIFIED", "SHIPPING_LABEL_PRINTED"] as const).map((stage) => (
        <Tag key={stage} large arrow type={stages[stage] === all ? "success" : "default"}>
          {stages[stage]} / {totals[stage]} {t(`lifecycle.${stage}`)}
        </Tag>
      ))}
      <strong className={color}>
        {new Intl.NumberFormat(`${language}-CA`, { style: "percent" }).format(progress)}
      </strong>
    </span>
  );
}
