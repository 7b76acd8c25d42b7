import type { ComponentProps, ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CalmList.module.css";
import { useCalmRows } from "./useCalmRows";

interface CalmListProps<Row> extends Omit<ComponentProps<"ul">, "children"> {
  rows: readonly Row[];
  /** Names what the list shows. */
  about: string;
  getKey: (row: Row) => string | number;
  children: (row: Row, place: number) => ReactNode;
}

/** A list whose rows keep their places while a pointer is at work among them, as those of a table do. */
export function CalmList<Row extends object>({
  rows,
  about,
  getKey,
  className,
  children,
  ...attributes
}: CalmListProps<Row>) {
  const calm = useCalmRows(rows, about, getKey);
  return (
    <ul className={joinClasses(styles.list, className)} {...calm.workEvents} {...attributes}>
      {calm.rows.map((row, place) => (
        <li key={getKey(row)} inert={calm.left.has(row)}>
          {children(row, place)}
        </li>
      ))}
    </ul>
  );
}
