import type { CSSProperties, ReactNode } from "react";
import styles from "./DetailRow.module.css";

interface DetailRowProps {
  title: ReactNode;
  children?: ReactNode;
  verticalAlign?: CSSProperties["verticalAlign"];
}

/** One row of a table of details: what it is, and its value. A dash says that there is none. */
export function DetailRow({ title, children, verticalAlign = "middle" }: DetailRowProps) {
  return (
    <tr className={styles.row} style={{ verticalAlign }}>
      <td className={styles.title}>{title}</td>
      <td className={styles.value}>{isEmpty(children) ? "-" : children}</td>
    </tr>
  );
}

function isEmpty(value: ReactNode) {
  return value === null || value === undefined || value === false || value === "";
}
