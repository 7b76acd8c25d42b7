/*
 * Turns the missing pieces of an order into one translated phrase, or undefined if there is
 * nothing to name.
 */
import { useTranslation } from "react-i18next";
import type { OrderMissingInformation } from "./getMissingInformation";

/** Names what the patient has to add: "an address, your insurance information and a payment method". */
export function useMissingDetails({ address, insuranceInformation, paymentMethod }: OrderMissingInformation) {
  const { t } = useTranslation("orders");
  // Insurance is named just when isDeclared is false, not when it is unknown.
  const details = [
    address && t("orderDetails.detailsAlert.missingDetails.anAddress"),
    insuranceInformation?.isDeclared === false && t("orderDetails.detailsAlert.missingDetails.youInsuranceInformation"),
    paymentMethod && t("orderDetails.detailsAlert.missingDetails.aPaymentMethod"),
  ].filter((detail) => typeof detail === "string");
  // Taken off so that "and" can precede it: three details become "a, b and c", a single one stands
  // alone.
  const last = details.pop();
  return details.length > 0
    ? `${details.join(", ")} ${t("orderDetails.detailsAlert.missingDetails.and")} ${last}`
    : last;
}
