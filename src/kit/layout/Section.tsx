/*
 * Draws a `section` with an optional title row above its children. The element's own `title`
 * attribute is left out of the props, because `title` is content here; the remaining attributes go
 * to the `section` itself.
 */
import type { ComponentProps, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Section.module.css";

interface SectionProps extends Omit<ComponentProps<"section">, "title"> {
  title?: ReactNode;
  /** At the right of the title; shown only with one. */
  button?: ReactNode;
  centered?: boolean;
}

export function Section({ title, button, centered, className, children, ...attributes }: SectionProps) {
  return (
    <section className={joinClasses(styles.section, centered && styles.centered, className)} {...attributes}>
      {title && (
        <div className={styles.titleRow}>
          <h2 className={styles.title}>{title}</h2>
          {button}
        </div>
      )}
      {children}
    </section>
  );
}
