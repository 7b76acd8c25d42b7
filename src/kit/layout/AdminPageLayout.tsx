import type { ReactNode } from "react";
import { useLocation } from "react-router-dom";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./AdminPageLayout.module.css";

interface AdminPageLayoutProps {
  title?: ReactNode;
  /** After the title, for instance tags. */
  label?: ReactNode;
  subtitle?: ReactNode;
  actions?: ReactNode;
  /** Keeps its room while there is nothing to show in it yet. */
  sidebar?: ReactNode;
  /** The record is gone: the page can only be read. */
  deleted?: boolean;
  children?: ReactNode;
}

/** The frame of every back-office screen. */
export function AdminPageLayout({ title, label, subtitle, actions, sidebar, deleted, children }: AdminPageLayoutProps) {
  const { key } = useLocation();

  return (
    // Inert keeps the keyboard out as well as the pointer.
    <div className={joinClasses(styles.layout, deleted && styles.deleted)} inert={deleted}>
      <div className={styles.main}>
        <div className={styles.header}>
          <div className={styles.heading}>
            <h1 className={styles.title}>
              {title} {label}
            </h1>
            <div className={styles.subtitle}>{subtitle}</div>
          </div>
          {actions && <div className={styles.actions}>{actions}</div>}
        </div>
        {/* What failed is tried again where the same page gets another address, as for the next search. */}
        {children && <ErrorBoundary attempt={key}>{children}</ErrorBoundary>}
      </div>
      {sidebar !== undefined && <aside className={styles.sidebar}>{sidebar}</aside>}
    </div>
  );
}
