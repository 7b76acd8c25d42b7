/*
 * Wraps content in a div that carries the column style, joined with the caller's class.
 */
import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CenteredColumn.module.css";

export function CenteredColumn({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.column, className)} {...attributes} />;
}
