/*
 * Lays out a message box: an optional picture, then title and content in one block, then the
 * action button beside that block.
 */
import type { ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Notice.module.css";
import { type NoticeIcon, noticeIcons } from "./noticeIcons";

/**
 * Each name is also looked up as a class in the style sheet, so a new one needs its class there.
 */
export type NoticeType = "danger" | "default" | "success" | "warning" | "info";

interface NoticeProps {
  type?: NoticeType;
  icon?: NoticeIcon;
  title?: ReactNode;
  actionButton?: ReactNode;
  children?: ReactNode;
  className?: string;
}

/** A coloured box with a message. */
export function Notice({ type = "default", icon, title, actionButton, children, className }: NoticeProps) {
  // The capital letter matters: JSX would take a lower-case name for an HTML tag.
  const Picture = icon && noticeIcons[icon];

  return (
    <div className={joinClasses(styles.notice, styles[type], className)}>
      {Picture && <Picture className={styles.picture} />}
      <div className={styles.text}>
        {title && <div className={styles.title}>{title}</div>}
        {children}
      </div>
      {actionButton}
    </div>
  );
}
