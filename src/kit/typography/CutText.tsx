import styles from "./CutText.module.css";

/** A text that ends in an ellipsis where its room ends. Its tooltip has it whole. */
export function CutText({ children }: { children: string }) {
  return (
    <span className={styles.text} title={children}>
      {children}
    </span>
  );
}
