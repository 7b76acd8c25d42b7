/*
 * Shows one shipment as a table of its carrier, rate, size and tracking, with its past statuses
 * below. As long as the shipment passed in has no tracking number, it is asked for again at an
 * interval, and the answer takes the place of the prop in the rows. Meanwhile a spinner is shown
 * and the frame is marked busy. The rate steers much of this: its integration decides whether a
 * number is awaited and whether a label can be printed.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { dedupeConsecutiveBy } from "@/core/utilities/arrayHelpers";
import { fail } from "@/core/utilities/fail";
import { formatDate } from "@/core/utilities/formatDate";
import { titleCase } from "@/core/utilities/titleCase";
import { Spinner } from "@/kit/feedback/Spinner";
import { Tag } from "@/kit/feedback/Tag";
import { joinClasses } from "@/kit/theme/joinClasses";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import { PrintLabelButton } from "./PrintLabelButton";
import type { Shipment } from "./parcel";
import { GetShipmentDocument } from "./Shipment.generated";
import styles from "./ShipmentDetails.module.css";
import { ShipmentStatusBadge } from "./ShipmentStatusBadge";
import { TrackingNumber } from "./TrackingNumber";

/**
 * In milliseconds, so a waiting shipment is asked for every two seconds.
 */
const pollInterval = 2000;

/** One parcel, with where it was seen last. The carrier gives a new one its number after a moment. */
export function ShipmentDetails({ shipment: known }: { shipment: Shipment }) {
  // Polling hangs on the prop and not on the answer: it ends when the parent hands down a shipment
  // that has its number.
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const { data } = useQuery(GetShipmentDocument, {
    variables: { id: known.id },
    skip: !isAwaitingNumber(known),
    fetchPolicy: "network-only",
    pollInterval,
    // A tab in the background skips its turns, and asks again at the next one after it is visible.
    skipPollAttempt: () => document.hidden,
  });
  const polled = data?.shipment_by_pk;
  // Before the first answer, or when the row isn't found, the prop is shown. Once the prop has its
  // number it wins again, so an old polled answer can't cover newer data.
  const shipment = isAwaitingNumber(known) && polled ? polled : known;
  // Judged anew on the shipment that is shown: a polled answer with a number takes the spinner
  // away even while the prop still lacks it.
  const isWaiting = isAwaitingNumber(shipment);
  const { tracking_number, length_in_cm, width_in_cm, height_in_cm, weight_in_g } = shipment;
  const rate = getRate(shipment);

  return (
    <div className={styles.frame} aria-busy={isWaiting}>
      {isWaiting && (
        <div className={styles.spinner}>
          <Spinner size={40} />
        </div>
      )}
      <div className={joinClasses(isWaiting && styles.waiting)}>
        <DetailTable>
          <DetailRow title={t("shipment.deliveryStatus")}>
            <DeliveryStatus shipment={shipment} />
          </DetailRow>
          <DetailRow title={t("shipment.shippingDate")}>
            {shipment.shipping_date ? formatDate(shipment.shipping_date, language) : "N/A"}
          </DetailRow>
          <DetailRow title={t("shipment.carrier")}>{t(`carrierEnum.${shipment.provider}`)}</DetailRow>
          <DetailRow title={t("shipment.rate")}>{rate[`name_${language}`]}</DetailRow>
          <DetailRow title={t("shipment.inPersonDeliveryRequired")}>
            {t(rate.handoff_strategy === "SIGNATURE_REQUIRED" ? "common:yes" : "common:no")}
          </DetailRow>
          {tracking_number && (
            <DetailRow title={t("shipment.trackingCode")}>
              <TrackingNumber parcel={shipment} />
            </DetailRow>
          )}
          {length_in_cm !== null && width_in_cm !== null && height_in_cm !== null && (
            <DetailRow title={t("shipment.dimensionsLWH")}>
              {t("shipment.dimensions", { l: length_in_cm, w: width_in_cm, h: height_in_cm })}
            </DetailRow>
          )}
          {weight_in_g !== null && <DetailRow title={t("shipment.weight")}>{weight_in_g} g</DetailRow>}
          {rate.integration !== "MANUAL" && rate.integration !== "LEGACY" && (
            <DetailRow title={t("shipment.label")}>
              <PrintLabelButton shipment={shipment} />
            </DetailRow>
          )}
        </DetailTable>
        <TrackingHistory updates={shipment.shipment_status_updates} />
      </div>
    </div>
  );
}

/**
 * Nobody sends a number for a MANUAL rate, so such a shipment without one doesn't count as waiting
 * and isn't polled.
 */
function isAwaitingNumber(shipment: Shipment) {
  return !shipment.tracking_number && getRate(shipment).integration !== "MANUAL";
}

/**
 * Throws during rendering when the rate is missing, so the code after it can read the rate without
 * checks. Both the waiting test and the rows go through here.
 */
function getRate({ id, shipment_rate_v3 }: Shipment) {
  return shipment_rate_v3 ?? fail(`Shipment ${id} has no rate configured`);
}

/** A lost parcel keeps the last status that the carrier told. */
function DeliveryStatus({ shipment: { lost, status } }: { shipment: Shipment }) {
  const { t } = useTranslation("adminOrders");
  if (lost) return <Tag type="danger">{t("lost")}</Tag>;
  return status ? <ShipmentStatusBadge status={status} /> : "N/A";
}

/** The carrier may tell the same many times: the newest of a row of equal ones is enough. */
function TrackingHistory({ updates }: { updates: Shipment["shipment_status_updates"] }) {
  const language = useLanguage();
  // Updates without a status go first, or they would split a row of equal ones. The times are
  // compared as text, which gives the right order only while they share one format with the year
  // in front.
  const newestFirst = updates
    .filter(({ status }) => status)
    .toSorted((one, other) => other.occurred_at.localeCompare(one.occurred_at));
  // Needs the sorted list, as only neighbours are compared. SHIPPED at 15:00, SHIPPED at 13:00 and
  // PENDING at 9:00 become two steps, while a status that returns after a different one is listed
  // again.
  const steps = dedupeConsecutiveBy(newestFirst, ({ status }) => status);
  if (steps.length === 0) return null;

  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must reach what scrolls
    <ul className={styles.history} tabIndex={0}>
      {steps.map(({ id, status, occurred_at }) => (
        <li key={id}>
          <span>{titleCase(status)}</span>
          <span>{formatDate(occurred_at, language, "withTime")}</span>
        </li>
      ))}
    </ul>
  );
}
