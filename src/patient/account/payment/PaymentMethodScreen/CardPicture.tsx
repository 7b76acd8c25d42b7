/*
 * Draws a saved card with its brand, icon, masked number and expiry. It only displays what it is
 * given, and shares the formatting of brand and expiry with the label in the list of cards.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { capitalize } from "@/core/utilities/capitalize";
import { CreditCardProcessorIcon } from "@/domain/payment/CreditCardProcessorIcon";
import { cardBrandName } from "../cardBrandName";
import { formatCardExpiry } from "../formatCardExpiry";
import type { PaymentCard } from "../usePaymentInformation";
import styles from "./CardPicture.module.css";

export function CardPicture({ card }: { card: PaymentCard }) {
  const { t } = useTranslation("paymentMethods");
  const language = useLanguage();
  // Without a name the heading is left out instead of staying empty. The icon goes by the raw
  // type, and falls back to "unknown" only when that is missing.
  const brand = cardBrandName(card.cardType);

  return (
    <div className={styles.card}>
      <div className={styles.head}>
        {brand && <h2 className={styles.brand}>{brand}</h2>}
        <CreditCardProcessorIcon processor={card.cardType ?? "unknown"} />
      </div>
      <div className={styles.number}>•••• •••• •••• {card.lastDigits}</div>
      <div className={styles.expiry}>
        {t("expiration")} <strong>{capitalize(formatCardExpiry(card.cardExpiry, language))}</strong>
      </div>
    </div>
  );
}
