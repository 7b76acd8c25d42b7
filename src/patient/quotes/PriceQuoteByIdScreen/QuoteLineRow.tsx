/*
 * Renders one line of the receipt as a table row: a name cell, then up to two cells with monthly
 * prices. The amounts are computed once from the line and the insurance share, and the same
 * explanation is attached to both cells. The columns have to agree with the table's head, which is
 * why the table decides about insurance and passes it down.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { getNameWithStrength } from "@/domain/medication/getNameWithStrength";
import { RichText } from "@/kit/RichText";
import { joinClasses } from "@/kit/theme/joinClasses";
import { formatDrugFormQuantity } from "./formatDrugFormQuantity";
import { getQuoteAmounts, type QuoteAmounts } from "./getQuoteAmounts";
import type { OrderedQuoteLine } from "./orderQuoteLines";
import { QuoteAmountCell } from "./QuoteAmountCell";
import styles from "./QuoteReceiptTable.module.css";

interface QuoteLineRowProps extends OrderedQuoteLine {
  coveragePercent: number | undefined;
  /**
   * True only for a known share above 0. It adds the second price cell, and turns the first into
   * the secondary one.
   */
  withInsurance: boolean;
}

export function QuoteLineRow({ item, genericOf, hasGeneric, coveragePercent, withInsurance }: QuoteLineRowProps) {
  const { t } = useTranslation("priceQuote");
  const language = useLanguage();
  const { quantity, form, duration_in_months: months } = item;
  // Undefined for a line without a price. The row then holds its name cell alone.
  const amounts = getQuoteAmounts(item, coveragePercent);
  // With a single month the monthly price equals the total, so there is nothing to explain and the
  // cell shows bare text instead of a button.
  const details = amounts && amounts.months > 1 && <QuoteLineDetails amounts={amounts} />;

  return (
    <tr className={joinClasses(genericOf && styles.generic, hasGeneric && styles.brand)}>
      <th scope="row" className={styles.name}>
        {getNameWithStrength(item)}
        {genericOf && (
          <span className={styles.genericOf}>
            {" "}
            ({t("priceQuoteById.receipt.genericOf", { genericOf: getNameWithStrength(genericOf) })})
          </span>
        )}
        {quantity && form && months ? (
          <span className={styles.quantity}>
            {t("priceQuoteById.receipt.quantityPerMonth", {
              quantity: formatDrugFormQuantity(t, quantity / months, form, language),
            })}
          </span>
        ) : null}
      </th>
      {amounts && <QuoteAmountCell amount={amounts.monthly} details={details} isSecondary={withInsurance} />}
      {amounts && withInsurance && <QuoteAmountCell amount={amounts.monthlyToPay} details={details} />}
    </tr>
  );
}

/**
 * Explains a monthly price through the total and the number of months it covers.
 */
function QuoteLineDetails({ amounts }: { amounts: QuoteAmounts }) {
  const { t } = useTranslation("priceQuote");
  const formatMoney = useMoneyFormatter();
  const { months, total, monthly, totalToPay, monthlyToPay } = amounts;
  const values = {
    beforeInsuranceAmount: formatMoney(total),
    beforeInsuranceMonthlyAmount: formatMoney(monthly),
    durationInMonths: months,
  };
  // Only a share strictly between 0 and 100 gets the longer sentence. A total of 12,000 cents at
  // 50% leaves 6,000, so both prices are named; at 0% it leaves 12,000 and at 100% it leaves 0,
  // and the sentence then receives just the price before insurance.
  const isPartlyRefunded = totalToPay > 0 && totalToPay < total;
  return (
    <RichText>
      {isPartlyRefunded
        ? t("priceQuoteById.receipt.detailedAmountWithInsurance", {
            ...values,
            afterInsuranceAmount: formatMoney(totalToPay),
            afterInsuranceMonthlyAmount: formatMoney(monthlyToPay),
          })
        : t("priceQuoteById.receipt.detailedAmountWithoutInsurance", values)}
    </RichText>
  );
}
