/*
 * Turns a fixed list of symbols and translation keys into a bulleted list, with each text passed
 * through RichText so that it can carry marks.
 */
import { useTranslation } from "react-i18next";
import { RichText } from "@/kit/RichText";
import { Emoji } from "./Emoji";
import styles from "./NoQuotePanel.module.css";

/**
 * The text keys double as React keys and must stay unique. Labels may repeat, as "doctor" does.
 */
const benefits = [
  { symbol: "⏰", label: "clock", text: "noQuote.list.reminders" },
  { symbol: "💊", label: "drug", text: "noQuote.list.packaging" },
  { symbol: "📱", label: "doctor", text: "noQuote.list.orders" },
  { symbol: "👩‍⚕️", label: "doctor", text: "noQuote.list.pharmacists" },
  { symbol: "🚛", label: "truck", text: "noQuote.list.delivery" },
] as const;

export function NoQuoteBenefitsList() {
  const { t } = useTranslation("priceQuote");
  return (
    <ul className={styles.list}>
      {benefits.map(({ symbol, label, text }) => (
        <li key={text}>
          <Emoji symbol={symbol} label={label} />
          <span>
            <RichText>{t(text)}</RichText>
          </span>
        </li>
      ))}
    </ul>
  );
}
