import type { ReactNode } from "react";
import { EmptyListIllustration } from "@/kit/illustrations/EmptyListIllustration";
import styles from "./IllustratedEmptyState.module.css";

interface IllustratedEmptyStateProps {
  title?: ReactNode;
  /** Its line breaks are kept. */
  text?: ReactNode;
  /** Usually one button that begins what would fill the list. */
  children?: ReactNode;
}

export function IllustratedEmptyState({ title, text, children }: IllustratedEmptyStateProps) {
  return (
    <div className={styles.state}>
      <EmptyListIllustration />
      <h2 className={styles.title}>{title}</h2>
      <p className={styles.text}>{text}</p>
      {children}
    </div>
  );
}
