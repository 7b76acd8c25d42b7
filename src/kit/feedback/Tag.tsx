import type { ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import { type TagType, tagTypeStyles } from "@/kit/theme/tagTypeStyles";
import styles from "./Tag.module.css";

interface TagProps {
  type?: TagType;
  compact?: boolean;
  large?: boolean;
  /** One stage of a strip: a row of arrow tags in one container. */
  arrow?: boolean;
  className?: string;
  children?: ReactNode;
}

/** A coloured pill for a status or a label. */
export function Tag({ type, compact, large, arrow, className, children }: TagProps) {
  return (
    <span
      className={joinClasses(
        styles.tag,
        compact && styles.compact,
        large && styles.large,
        arrow && styles.arrow,
        type && tagTypeStyles[type],
        className,
      )}
    >
      {children}
    </span>
  );
}
