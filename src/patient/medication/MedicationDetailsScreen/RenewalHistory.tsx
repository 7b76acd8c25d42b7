/*
 * Draws a timeline of the fills of the latest prescription that have an invoice line. The first
 * fill decides whether the section appears at all, and later ones without a line are left out one
 * by one. An item looks up the order behind its first invoice line: an order turns the date into a
 * link, and a renewal schedule on that order adds the interval and the refresh icon.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { useRequestedQuantityLabel } from "@/domain/medication/useRequestedQuantityLabel";
import { CheckIcon, ChevronRightIcon, RefreshIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { Timeline, TimelineItem } from "@/kit/lists/Timeline";
import type { service_fieldsFragment } from "../MedicationFields.generated";
import type { medication_details_fieldsFragment } from "./MedicationDetailsScreen.generated";
import styles from "./RenewalHistory.module.css";

/** The last times that a medication was renewed. Nothing while the newest one has not been invoiced. */
export function RenewalHistory({ medication }: { medication: medication_details_fieldsFragment }) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const fills = medication.latest_prescription[0]?.services ?? [];
  // Two cases end here: no fills, where the optional chain gives undefined, and a first fill whose
  // list of lines has length 0.
  if (!fills[0]?.latest_invoice_line_item.length) return null;

  const form = getMedicationDisplay(medication).getForm(language) ?? "";

  return (
    <Section title={t("renewalPreferences.renewalHistory")}>
      <Timeline>
        {fills
          .filter((fill) => fill.latest_invoice_line_item.length > 0)
          .map((fill) => (
            <RenewalHistoryItem key={fill.id} fill={fill} form={form} />
          ))}
      </Timeline>
    </Section>
  );
}

function RenewalHistoryItem({ fill, form }: { fill: service_fieldsFragment; form: string }) {
  const language = useLanguage();
  const getDurationLabel = useRequestedQuantityLabel();
  // A line without an invoice, or an invoice without an order, gives undefined. The item then
  // shows its date as plain text and has no chevron.
  const order = fill.latest_invoice_line_item[0]?.invoice?.order;
  // A fill without a service date skips the formatting and shows no date.
  const date = fill.service_date && formatDate(fill.service_date, language, "full");
  // "F84_S7" begins with the code of its interval.
  const interval = order?.renewal_schedule?.split("_")[0];

  return (
    <TimelineItem
      icon={interval ? <RefreshIcon /> : <CheckIcon />}
      title={
        order ? (
          <LocalizedLink to="single-order" params={{ id: order.id }} className={styles.link}>
            {date}
          </LocalizedLink>
        ) : (
          date
        )
      }
      rightContent={order && <ChevronRightIcon />}
    >
      <p>
        {interval && `${getDurationLabel(interval)} - `}
        {fill.quantity} {form}
      </p>
    </TimelineItem>
  );
}
