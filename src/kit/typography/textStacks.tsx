import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./textStacks.module.css";

/** Lines of text over each other. Children are spans: the main line first, then quieter ones. */
export function TextStackSmall({ className, ...attributes }: ComponentProps<"span">) {
  return <span className={joinClasses(styles.stack, styles.small, className)} {...attributes} />;
}

export function TextStackMedium({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.stack, styles.medium, className)} {...attributes} />;
}

export function TextStackLarge({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.stack, styles.large, className)} {...attributes} />;
}
