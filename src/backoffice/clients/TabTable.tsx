import type { ReactNode } from "react";
import styles from "./TabTable.module.css";

/** A list that has less room on a tab than on a page of its own: its cells see to it that they fit. */
export function TabTable({ children }: { children: ReactNode }) {
  return <div className={styles.table}>{children}</div>;
}
