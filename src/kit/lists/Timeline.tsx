import type { ComponentProps, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Timeline.module.css";

/** Steps or events under each other, joined by a line. */
export function Timeline({ className, ...attributes }: ComponentProps<"ol">) {
  return <ol className={joinClasses(styles.timeline, className)} {...attributes} />;
}

interface TimelineItemProps {
  icon: ReactNode;
  title: ReactNode;
  /** Where the person stands. An event in a history has no state. */
  state?: "past" | "current" | "coming";
  /** How the current step goes. */
  tone?: "success" | "danger" | "info" | "warning";
  /** At the right end of the line. */
  rightContent?: ReactNode;
  /** Quieter lines under the title. */
  children?: ReactNode;
}

export function TimelineItem({ icon, title, state, tone = "success", rightContent, children }: TimelineItemProps) {
  return (
    <li
      aria-current={state === "current" ? "step" : undefined}
      className={joinClasses(styles.item, state && styles[state], state === "current" && styles[tone])}
    >
      <span className={styles.icon}>{icon}</span>
      <div className={styles.text}>
        <p className={styles.title}>{title}</p>
        {children}
      </div>
      {rightContent && <div className={styles.right}>{rightContent}</div>}
    </li>
  );
}
