/*
 * Shows the request beside the editor: the address, language, status and date of the quote, then
 * the items as `readQuoteItems` reads them from the stored value. It changes nothing and takes
 * everything from the quote it is given.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { getNameWithStrength } from "@/domain/medication/getNameWithStrength";
import { Card, CardSection } from "@/kit/layout/Card";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import { Email } from "@/kit/typography/Email";
import { PriceQuoteStatusBadge } from "../PriceQuoteStatusBadge";
import { readQuoteItems } from "../quoteItems";
import styles from "./PriceQuoteInfo.module.css";
import type { PriceQuote } from "./quoteLines";

/** Who asked, and what for. */
export function PriceQuoteInfo({ priceQuote }: { priceQuote: PriceQuote }) {
  const { t } = useTranslation("adminPriceQuotes");
  // The reader's language, which shapes the dates. `priceQuote.language` belongs to whoever asked
  // and is just shown.
  const language = useLanguage();

  // Any language but "fr", a missing one too, reads as English. Empty parts of an item are dropped
  // before joining, so no stray dash stays: number, name and quantity give "number - name - 30",
  // and without a number it is "name - 30".
  return (
    <Card title={t("priceQuoteInfo")}>
      <CardSection>
        <DetailTable>
          <DetailRow title="Email">
            <Email>{priceQuote.email}</Email>
          </DetailRow>
          <DetailRow title="Language">{priceQuote.language === "fr" ? "French" : "English"}</DetailRow>
          <DetailRow title="Status">
            <PriceQuoteStatusBadge status={priceQuote.status} />
          </DetailRow>
          <DetailRow title="Created At">{formatDate(priceQuote.created_at, language, "withTime")}</DetailRow>
        </DetailTable>
      </CardSection>
      <CardSection title={t("requestedItems")}>
        <ul className={styles.items}>
          {readQuoteItems(priceQuote.quote_items).map(({ drug, label, quantity }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a request never changes, and may name a drug twice
            <li key={index}>
              {[drug.number, getNameWithStrength({ name: label, strength: drug.strength }), quantity]
                .filter(Boolean)
                .join(" - ")}
            </li>
          ))}
        </ul>
      </CardSection>
    </Card>
  );
}
