/*
 * Renders a `p` in the shared style. `centered` is taken out of the attributes, so it picks a
 * class and does not reach the element.
 */
import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Paragraph.module.css";

interface ParagraphProps extends ComponentProps<"p"> {
  centered?: boolean;
}

export function Paragraph({ centered, className, ...attributes }: ParagraphProps) {
  return <p className={joinClasses(styles.paragraph, centered && styles.centered, className)} {...attributes} />;
}
