import type { DrugChoice } from "./priceQuoteFormValues";
import styles from "./QuoteDrugOptionLabel.module.css";

/** One drug that the search has found, or the offer to take the visitor's own words. */
export function QuoteDrugOptionLabel({ option: { label, value } }: { option: DrugChoice }) {
  if (typeof value === "string") return label;
  const isStrengthInName = value.strength && label.toLowerCase().includes(value.strength.toLowerCase());
  return (
    <span className={styles.option}>
      <strong>{label}</strong>
      {!isStrengthInName && <span className={styles.strength}>{value.strength}</span>}
      <span className={styles.form}>{value.form}</span>
    </span>
  );
}
