/*
 * Names a saved card by its brand and last digits, with its expiry below in the current language.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { cardBrandName } from "./cardBrandName";
import { formatCardExpiry } from "./formatCardExpiry";
import type { PaymentCard } from "./usePaymentInformation";

/** Two lines of a list's row. */
export function PaymentCardLabel({ card }: { card: Pick<PaymentCard, "cardType" | "lastDigits" | "cardExpiry"> }) {
  const { t } = useTranslation("paymentMethods");
  const language = useLanguage();
  // A brand without a name drops out together with its space: "Visa *1111" becomes "*1111".
  return (
    <>
      <span>{[cardBrandName(card.cardType), `*${card.lastDigits}`].filter(Boolean).join(" ")}</span>
      <span>{t("expiresIn", { expDate: formatCardExpiry(card.cardExpiry, language) })}</span>
    </>
  );
}
