import type { ComponentProps, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./HoverCard.module.css";

interface HoverCardProps extends ComponentProps<"div"> {
  /** Shown at the top right while the pointer or the focus is in the card. */
  buttons?: ReactNode;
  fluid?: boolean;
}

/** A card whose buttons keep out of the way until somebody turns to it. */
export function HoverCard({ buttons, fluid, className, children, ...attributes }: HoverCardProps) {
  return (
    <div className={joinClasses(styles.card, fluid && styles.fluid, className)} {...attributes}>
      {children}
      {buttons && <div className={styles.buttons}>{buttons}</div>}
    </div>
  );
}

/** A section of a card with buttons of its own. */
export function HoverCardContent({ buttons, className, children, ...attributes }: Omit<HoverCardProps, "fluid">) {
  return (
    <div className={joinClasses(styles.content, className)} {...attributes}>
      {children}
      {buttons && <div className={styles.buttons}>{buttons}</div>}
    </div>
  );
}
