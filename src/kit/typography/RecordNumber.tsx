import type { ReactNode } from "react";
import styles from "./RecordNumber.module.css";

/** The number of a record within a title. People read it out on the telephone. */
export function RecordNumber({ children }: { children: ReactNode }) {
  return <span className={styles.number}>{children}</span>;
}
