/*
 * Renders a section's `h2` in the shared style, with a second class when `secondary` is set. That
 * flag stays off the element, while other attributes are passed on.
 */
import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./SectionTitle.module.css";

interface SectionTitleProps extends ComponentProps<"h2"> {
  secondary?: boolean;
}

export function SectionTitle({ secondary, className, children, ...attributes }: SectionTitleProps) {
  return (
    <h2 className={joinClasses(styles.title, secondary && styles.secondary, className)} {...attributes}>
      {children}
    </h2>
  );
}
