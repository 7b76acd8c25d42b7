/*
 * Shows the lifecycle banner, the dates of the order and who confirmed or cancelled it, with a
 * button that opens the arrival date for editing. The rows for confirmation and cancellation
 * appear when there is something to tell, while the row for the arrival stays, empty if no date is
 * planned. Both of those sentences get person, day and time from the same helper, and the
 * confirmation adds the way it was made.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { titleCase } from "@/core/utilities/titleCase";
import { Card, CardSection } from "@/kit/layout/Card";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import type { AdminOrder } from "../AdminOrder";
import { confirmationMethods } from "../lifecycle/confirmationMethods";
import { OrderArrivalDateModal } from "../OrderArrivalDateModal";
import { LifecycleBanner } from "./LifecycleBanner";

/** Where the order stands, when it arrives, and who decided what. */
export function OrderSummaryCard({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  // The confirmation hangs on the order itself, the cancellation on its details.
  const { planned_arrival_date, confirmation, details } = order;

  // The keys are the placeholders of the translated sentences, so they must stay in step with the
  // translations. An admin goes before a patient if both are set; with neither, formatName gets an
  // empty object instead of null. The moment is formatted twice, once as a day and once as a time.
  const describe = (person: { admin: PersonName | null; patient: PersonName | null } | null, moment: string) => ({
    by: formatName(person?.admin ?? person?.patient ?? {}),
    on: formatDate(moment, language),
    at: formatDate(moment, language, "time"),
  });
  /** The patient's own ways are no choice of the staff's, and there may be others. */
  const describeMethod = (via: string) => {
    // Looking the value up narrows a plain string to the known methods, so a translation key is
    // built for those alone. A value outside the list has its own text put in title case, where a
    // made-up key would have no translation.
    const method = [...confirmationMethods, "AUTONOMOUS" as const].find((known) => known === via);
    return method ? t(`confirmationMethod.${method}`) : titleCase(via);
  };

  return (
    <Card>
      <LifecycleBanner />
      <CardSection buttons={<OrderArrivalDateModal order={order} triggerContent={t("invoice.edit")} />}>
        <DetailTable>
          <DetailRow title={t("arrivalAt")}>
            {planned_arrival_date && formatDate(planned_arrival_date, language, "full")}
          </DetailRow>
          <DetailRow title={t("createdAt")}>{formatDate(order.created_at, language, "withTime")}</DetailRow>
          <DetailRow title={t("updatedAt")}>{formatDate(order.updated_at, language, "withTime")}</DetailRow>
          {confirmation && (
            <DetailRow title={t("confirmedBy")}>
              {t("confirmationDetails", {
                ...describe(confirmation.confirmed_by, confirmation.confirmed_at),
                via: describeMethod(confirmation.confirmed_via),
              })}
            </DetailRow>
          )}
          {details.cancelled_at && details.cancelled_by && (
            <DetailRow title={t("cancelledBy")}>
              {t("cancellationDetails", describe(details.cancelled_by, details.cancelled_at))}
            </DetailRow>
          )}
        </DetailTable>
      </CardSection>
    </Card>
  );
}
