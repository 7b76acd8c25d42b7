import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CountBadge.module.css";

/** How many there are, beside a word or over a picture. */
export function CountBadge({ className, ...attributes }: ComponentProps<"span">) {
  return <span className={joinClasses(styles.count, className)} {...attributes} />;
}
