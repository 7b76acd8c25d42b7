/*
 * Renders a bordered box with an optional icon and title above whatever children it is given.
 */
import type { ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./EmptyState.module.css";

interface EmptyStateProps {
  title?: ReactNode;
  icon?: ReactNode;
  /**
   * Left out, the box keeps its normal size.
   */
  size?: "small";
  /**
   * The border is there unless this is set.
   */
  withoutBorder?: boolean;
  children?: ReactNode;
}

/** The quiet placeholder of an empty list. */
export function EmptyState({ title, icon, size, withoutBorder, children }: EmptyStateProps) {
  return (
    <div className={joinClasses(styles.state, !withoutBorder && styles.bordered, size === "small" && styles.small)}>
      {icon}
      {title && <h2 className={styles.title}>{title}</h2>}
      {children}
    </div>
  );
}
