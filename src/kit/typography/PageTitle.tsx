/*
 * Renders a page's `h1` in the shared title style, joined with the caller's class; other
 * attributes go to the element.
 */
import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PageTitle.module.css";

export function PageTitle({ className, children, ...attributes }: ComponentProps<"h1">) {
  return (
    <h1 className={joinClasses(styles.title, className)} {...attributes}>
      {children}
    </h1>
  );
}
