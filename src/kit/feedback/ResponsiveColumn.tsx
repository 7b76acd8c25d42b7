import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ResponsiveColumn.module.css";

/** A block without a style of its own that fills its row on a phone. */
export function ResponsiveColumn({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.column, className)} {...attributes} />;
}
