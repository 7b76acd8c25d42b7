import type { CSSProperties, ReactNode } from "react";
import styles from "./DetailRow.module.css";

interface DetailRowProps {
  title: ReactNode;
  children?: ReactNode;
  verticalAlign?: CSSProperties["verticalAlign"];
}

/** One row of a table of details: what it is, and its value. */
export function DetailRow({ title, children, verticalAlign = "middle" }: DetailRowProps) {
  return (
    <tr className={styles.row} style={{ verticalAlign }}>
      <td className={styles.title}>{title}</td>
      <td className={styles.value}>{children}</td>
    </tr>
  );
}
