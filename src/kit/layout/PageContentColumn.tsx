import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PageContentColumn.module.css";

interface PageContentColumnProps extends Omit<ComponentProps<"div">, "className"> {
  /** Fills the height, for content that spreads over it. */
  fullHeight?: boolean;
}

/** The column that keeps a page's lines at a length that reads well. */
export function PageContentColumn({ fullHeight, ...attributes }: PageContentColumnProps) {
  return <div className={joinClasses(styles.column, fullHeight && styles.fullHeight)} {...attributes} />;
}
