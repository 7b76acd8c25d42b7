/*
 * Lays out the patient's identity, payment settings and contact details in one card, followed by
 * the shipping information of the order. Nearly everything is read from the patient inside the
 * order, while the saved cards come from outside together with their failure state and a way to
 * reload them. The component keeps no state of its own; the choice of a payment card is handed to
 * a separate field that gets the whole order.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { formatPatientId } from "@/domain/displayIds";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { Card, CardSection } from "@/kit/layout/Card";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import { Email } from "@/kit/typography/Email";
import { AutomaticTag } from "../../clients/AutomaticTag";
import { CommunicationPreferencesText } from "../../clients/CommunicationPreferencesText";
import { PatientStatusBadge } from "../../clients/PatientStatusBadge";
import type { SavedCards } from "../../clients/useSavedCards";
import type { AdminOrder } from "../AdminOrder";
import { AutomaticPaymentCardSelect } from "./AutomaticPaymentCardSelect";
import { ShippingInfo } from "./ShippingInfo";

interface CustomerPanelProps {
  order: AdminOrder;
  /**
   * The retry notice takes the place of the card field only when loading has failed and the list
   * is empty. Cards that are there despite a failure can still be chosen from, and absent ones are
   * passed on as they are, which the field shows as loading.
   */
  savedCards: SavedCards;
}

/** Who gets the order, how it is paid, how to reach them, and where it goes. */
export function CustomerPanel({ order, savedCards: { cards, hasFailed, reload } }: CustomerPanelProps) {
  const { t } = useTranslation("adminOrders");
  // Names may be null and are then formatted as an empty text. A missing email or phone number
  // leaves its row in place without a value, so the table keeps its shape.
  const { patient } = order;

  // The row for the payment card depends on the patient's consent to automatic payments; without
  // it neither the field nor the retry notice appears. The language row knows two outcomes: "fr"
  // reads French, and whatever else is stored reads English.
  return (
    <Card title={t("customerInfo.title")}>
      <CardSection>
        <DetailTable>
          <DetailRow title={t("customerInfo.id")}>
            <LocalizedLink to="admin-single-client" params={{ uid: patient.uid }}>
              {formatPatientId(patient.id)}
            </LocalizedLink>
          </DetailRow>
          <DetailRow title={t("customerInfo.firstName")}>{formatName(patient.first_name ?? "")}</DetailRow>
          <DetailRow title={t("customerInfo.lastName")}>{formatName(patient.last_name ?? "")}</DetailRow>
          <DetailRow title={t("customerInfo.preferredLanguage")}>
            {patient.preferred_language === "fr" ? "French" : "English"}
          </DetailRow>
          <DetailRow title={t("customerInfo.status")}>
            <PatientStatusBadge status={patient.status} />
          </DetailRow>
          <DetailRow title={t("customerInfo.autoRenew.title")}>
            <AutomaticTag kind="renewal" isAutomatic={patient.automatic_renewal} />
          </DetailRow>
          <DetailRow title={t("customerInfo.automaticPayments.title")}>
            <AutomaticTag kind="payments" isAutomatic={patient.has_consented_to_automatic_payments} />
          </DetailRow>
          {patient.has_consented_to_automatic_payments && (
            <DetailRow title={t("customerInfo.automaticPayments.selectedPaymentCard")}>
              {hasFailed && cards?.length === 0 ? (
                <RetryNotice onRetry={reload} />
              ) : (
                <AutomaticPaymentCardSelect order={order} cards={cards} />
              )}
            </DetailRow>
          )}
        </DetailTable>
      </CardSection>
      <CardSection title={t("customerInfo.contactInformation")}>
        <DetailTable>
          <DetailRow title={t("customerInfo.email")}>{patient.email && <Email>{patient.email}</Email>}</DetailRow>
          <DetailRow title={t("customerInfo.phone")}>
            {patient.phone_number && formatPhoneNumber(patient.phone_number)}
          </DetailRow>
          <DetailRow title={t("customerInfo.communicationPreferences")}>
            <CommunicationPreferencesText preferences={patient.communication_preferences} />
          </DetailRow>
        </DetailTable>
      </CardSection>
      <ShippingInfo order={order} />
    </Card>
  );
}
