import type { ComponentProps, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Card.module.css";
import { HoverCard, HoverCardContent } from "./HoverCard";

interface CardHeading {
  title?: ReactNode;
  /** Before the title. */
  icon?: ReactNode;
}

type CardProps = Omit<ComponentProps<typeof HoverCard>, "title" | "fluid"> & CardHeading;

/** A card with a title. It holds `CardSection`s; its `buttons` show while somebody turns to it. */
export function Card({ title, icon, className, children, ...attributes }: CardProps) {
  return (
    <HoverCard fluid className={joinClasses(styles.card, className)} {...attributes}>
      {title && (
        <h2 className={joinClasses(styles.title, Boolean(attributes.buttons) && styles.besideButtons)}>
          {icon}
          {title}
        </h2>
      )}
      {children}
    </HoverCard>
  );
}

type CardSectionProps = Omit<ComponentProps<typeof HoverCardContent>, "title"> & CardHeading;

export function CardSection({ title, icon, className, children, ...attributes }: CardSectionProps) {
  return (
    <HoverCardContent className={joinClasses(styles.section, className)} {...attributes}>
      {title && (
        <h3 className={styles.sectionTitle}>
          {icon}
          {title}
        </h3>
      )}
      {/* Apart from the title, so that what stands first in it knows that it does. */}
      <div>{children}</div>
    </HoverCardContent>
  );
}
