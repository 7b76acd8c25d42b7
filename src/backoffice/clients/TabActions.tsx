import type { ReactNode } from "react";
import styles from "./TabActions.module.css";

/** What can be done on a tab, above its list. */
export function TabActions({ children }: { children: ReactNode }) {
  return <div className={styles.actions}>{children}</div>;
}
