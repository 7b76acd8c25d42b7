import type { ReactNode } from "react";
import styles from "./CardGrid.module.css";

/** Cards of a client's file beside each other, as many as there is room for. */
export function CardGrid({ children }: { children: ReactNode }) {
  return <div className={styles.grid}>{children}</div>;
}
