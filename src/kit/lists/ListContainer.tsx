import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ListContainer.module.css";

interface ListContainerProps extends ComponentProps<"ul"> {
  borderless?: boolean;
  dashed?: boolean;
  compact?: boolean;
}

/** The box that holds list rows. */
export function ListContainer({ borderless, dashed, compact, className, ...attributes }: ListContainerProps) {
  return (
    <ul
      // biome-ignore lint/a11y/noRedundantRoles: without its marks some screen readers no longer call it a list
      role="list"
      className={joinClasses(
        styles.list,
        borderless && styles.borderless,
        dashed && styles.dashed,
        compact && styles.compact,
        className,
      )}
      {...attributes}
    />
  );
}
