import type { ReactNode } from "react";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { CardSection } from "@/kit/layout/Card";
import styles from "./ActivityEventContent.module.css";

interface ActivityEventContentProps {
  title: string;
  date: string;
  icon?: ReactNode;
  /** At the right of the title. */
  actions?: ReactNode;
  children?: ReactNode;
}

/** One thing that waits: what it is, since when, and what can be decided about it. */
export function ActivityEventContent({ title, date, icon, actions, children }: ActivityEventContentProps) {
  const language = useLanguage();
  return (
    <CardSection className={styles.event}>
      <div className={styles.head}>
        {icon}
        <div className={styles.title}>
          <h3>{title}</h3>
          <time dateTime={date}>{formatDate(date, language, "withTime")}</time>
        </div>
        {actions}
      </div>
      {children}
    </CardSection>
  );
}
