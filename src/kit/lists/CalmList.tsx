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

/** A list whose rows keep their places while somebody's hand is over them, as those of a table do. */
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
    <ul className={joinClasses(styles.list, className)} {...calm.handEvents} {...attributes}>
      {calm.rows.map((row, place) => (
        <li
          key={getKey(row)}
          inert={calm.left.has(row)}
          onFocus={(event) => calm.writingEvents.onRowFocus(row, event)}
          onBlur={calm.writingEvents.onRowBlur}
        >
          {children(row, place)}
        </li>
      ))}
    </ul>
  );
}
