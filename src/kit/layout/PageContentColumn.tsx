import type { ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PageContentColumn.module.css";

interface PageContentColumnProps {
  /** Fills the height, for content that spreads over it. */
  fullHeight?: boolean;
  children?: ReactNode;
}

/** The column that keeps a page's lines at a length that reads well. */
export function PageContentColumn({ fullHeight, children }: PageContentColumnProps) {
  return <div className={joinClasses(styles.column, fullHeight && styles.fullHeight)}>{children}</div>;
}
