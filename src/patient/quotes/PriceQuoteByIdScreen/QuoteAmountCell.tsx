import { type ReactNode, useId } from "react";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./QuoteAmountCell.module.css";
import tableStyles from "./QuoteReceiptTable.module.css";

interface QuoteAmountCellProps {
  /** Cents. */
  amount: number;
  /** How the amount comes about: shown to whoever points at it, or presses it on a phone. */
  details?: ReactNode;
  /** The price before insurance, once the visitor knows their own. */
  isSecondary?: boolean;
}

export function QuoteAmountCell({ amount, details, isSecondary }: QuoteAmountCellProps) {
  const formatMoney = useMoneyFormatter();
  const id = useId();

  return (
    <td className={joinClasses(styles.cell, isSecondary ? tableStyles.secondary : styles.primary)}>
      {details ? (
        <span className={styles.explained}>
          <button type="button" className={styles.amount} aria-describedby={id}>
            {formatMoney(amount)}
          </button>
          <span id={id} role="tooltip" className={styles.details}>
            {details}
          </span>
        </span>
      ) : (
        formatMoney(amount)
      )}
    </td>
  );
}
