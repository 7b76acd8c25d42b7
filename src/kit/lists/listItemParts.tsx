import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./listItemParts.module.css";

interface ListItemRowProps extends ComponentProps<"li"> {
  disabled?: boolean;
}

/** The line that holds a row. A list container restyles its rows through the properties that stand in the style sheet. */
export function ListItemRow({ disabled, className, ...attributes }: ListItemRowProps) {
  return <li className={joinClasses(styles.row, disabled && styles.disabled, className)} {...attributes} />;
}

interface ListItemIconProps extends ComponentProps<"div"> {
  /** Keeps the icon level with the body. */
  hasSecondaryContent?: boolean;
}

export function ListItemIcon({ hasSecondaryContent, className, ...attributes }: ListItemIconProps) {
  return (
    <div className={joinClasses(styles.icon, hasSecondaryContent && styles.levelWithBody, className)} {...attributes} />
  );
}

export function ListItemContent({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.content, className)} {...attributes} />;
}

export function ListItemSecondaryContent({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.content, styles.secondary, className)} {...attributes} />;
}
