import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./DetailTable.module.css";

/** The dense table, without lines, of a card's `DetailRow`s. */
export function DetailTable({ className, children, ...attributes }: ComponentProps<"table">) {
  return (
    <table className={joinClasses(styles.table, className)} {...attributes}>
      <tbody>{children}</tbody>
    </table>
  );
}
