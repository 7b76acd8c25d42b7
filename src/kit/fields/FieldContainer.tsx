import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./FieldContainer.module.css";

/** The block of one form field: its label, its control and its error. */
export function FieldContainer({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.container, className)} {...attributes} />;
}
