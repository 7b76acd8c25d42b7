import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./SectionTitle.module.css";

interface SectionTitleProps extends ComponentProps<"h3"> {
  secondary?: boolean;
}

export function SectionTitle({ secondary, className, children, ...attributes }: SectionTitleProps) {
  return (
    <h3 className={joinClasses(styles.title, secondary && styles.secondary, className)} {...attributes}>
      {children}
    </h3>
  );
}
