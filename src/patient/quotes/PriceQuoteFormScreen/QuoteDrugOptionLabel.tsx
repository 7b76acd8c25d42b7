import type { DrugChoice } from "./priceQuoteFormValues";
import styles from "./QuoteDrugOptionLabel.module.css";

/** One drug that the search has found, or the offer to take the visitor's own words. */
export function QuoteDrugOptionLabel({ option: { label, value } }: { option: DrugChoice }) {
  if (typeof value === "string") return label;
  return (
    <span className={styles.option}>
      <strong>{label}</strong>
      <span className={styles.strength}>{value.strength}</span>
      <span className={styles.form}>{value.form}</span>
    </span>
  );
}
