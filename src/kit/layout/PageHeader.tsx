import type { ComponentProps, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PageHeader.module.css";

interface PageHeaderProps extends ComponentProps<"div"> {
  icon?: ReactNode;
}

/** A centred heading: a picture, a title and a line of text. */
export function PageHeader({ icon, className, children, ...attributes }: PageHeaderProps) {
  return (
    <div className={joinClasses(styles.header, className)} {...attributes}>
      {icon && <div className={styles.icon}>{icon}</div>}
      {children}
    </div>
  );
}
