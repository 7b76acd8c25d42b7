/*
 * Renders a drug's label in bold with its details beside it, in a single row.
 */
import styles from "./DrugOptionLabel.module.css";

interface DrugOptionLabelProps {
  label: string;
  /**
   * Details may be missing: most then leave an empty span, while company drops its span
   * altogether.
   */
  value?: {
    ingredient?: string | null;
    strength?: string | null;
    form?: string | null;
    number?: string | null;
    company?: string | null;
  };
}

/** A drug on one line of a select. */
export function DrugOptionLabel({ label, value }: DrugOptionLabelProps) {
  // Without a value not even the label is shown.
  if (!value) return null;
  return (
    <div className={styles.row}>
      <strong>{label}</strong>
      <span>{value.ingredient}</span>
      <span className={styles.accent}>{value.strength}</span>
      <span className={styles.form}>{value.form}</span>
      <span>{value.number}</span>
      {value.company && <span className={styles.company}>{value.company}</span>}
    </div>
  );
}
