/*
 * Lays out the lines of a quote as a table of monthly prices, with a callout above and notes
 * below. The insurance share decides between three states: unknown shows the callout, 0 shows a
 * single price column with the share in the notes, and more than 0 adds the column of what is left
 * to pay. The lines are sorted first, so that generics and their brands stand together, and each
 * then becomes one row.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { RichText } from "@/kit/RichText";
import { ArrowDownIcon } from "./icons";
import { orderQuoteLines, type PriceQuoteLine } from "./orderQuoteLines";
import { QuoteLineRow } from "./QuoteLineRow";
import styles from "./QuoteReceiptTable.module.css";

interface QuoteReceiptTableProps {
  items: readonly PriceQuoteLine[];
  /** Undefined until the visitor has given it; 0 is an answer. */
  coveragePercent: number | undefined;
  /**
   * Called both from the callout and from the percentage in the notes, so the visitor can answer
   * late or change the answer.
   */
  openInsuranceModal: () => void;
}

export function QuoteReceiptTable({ items, coveragePercent, openInsuranceModal }: QuoteReceiptTableProps) {
  const { t } = useTranslation("priceQuote");
  // Compares with undefined, since a plain truth test would take 0 for no answer and keep the
  // callout on the page.
  const isCoverageKnown = coveragePercent !== undefined;
  // Drives the extra head cell here and the extra cell in each row, which must appear together.
  const withInsurance = isCoverageKnown && coveragePercent > 0;
  // Used in two ways: called directly with the callout's words, and handed to RichText as the
  // renderer of the Link mark, so that translators decide which words of the sentence can be
  // pressed.
  const coverageLink = (words: ReactNode) => (
    <button type="button" className={styles.link} onClick={openInsuranceModal}>
      {words}
    </button>
  );

  return (
    <div className={styles.receipt}>
      {!isCoverageKnown && (
        <div className={styles.callout}>
          <h2>{t("priceQuoteById.receipt.youCouldPayLess")}</h2>
          <p>
            {t("priceQuoteById.receipt.thisAmountMayBeReimbursed")}{" "}
            {coverageLink(t("priceQuoteById.receipt.findOutPrice"))}
          </p>
          <ArrowDownIcon />
        </div>
      )}
      <table className={styles.table}>
        <thead>
          <tr>
            <th scope="col">{t("priceQuoteById.receipt.medicationName")}</th>
            <th scope="col" className={withInsurance ? styles.secondary : undefined}>
              <strong>{t("priceQuoteById.receipt.rxAmount")}</strong>
              <br />
              {t("priceQuoteById.receipt.perMonth")}
            </th>
            {withInsurance && (
              <th scope="col">
                <strong className={styles.toPay}>{t("priceQuoteById.receipt.toPay")}</strong>*
                <br />
                {t("priceQuoteById.receipt.perMonth")}
              </th>
            )}
          </tr>
        </thead>
        <tbody>
          {orderQuoteLines(items).map((line) => (
            <QuoteLineRow
              key={line.item.id}
              {...line}
              coveragePercent={coveragePercent}
              withInsurance={withInsurance}
            />
          ))}
        </tbody>
      </table>
      <p className={styles.notes}>
        {isCoverageKnown && (
          <RichText marks={{ Link: coverageLink }}>
            {t("priceQuoteById.receipt.basedOn", { percent: coveragePercent })}
          </RichText>
        )}{" "}
        {t("priceQuoteById.receipt.pricesSubjectToChange")}
      </p>
    </div>
  );
}
