import type { ComponentProps, CSSProperties, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./FormFields.module.css";

/** Fields under each other; on wide screens in six columns, which a field fills unless it stands in a `FieldSpan`. */
export function FormFields({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.fields, className)} {...attributes} />;
}

interface FieldSpanProps {
  /** How many of the six columns the field takes. */
  columns: 1 | 2 | 3 | 4 | 5;
  children: ReactNode;
}

export function FieldSpan({ columns, children }: FieldSpanProps) {
  return (
    <div className={styles.span} style={{ "--field-columns": columns } as CSSProperties}>
      {children}
    </div>
  );
}
