/*
 * Draws a div in the error style, joining the caller's class to it and passing on the other
 * attributes.
 */
import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./FieldError.module.css";

/** The error text under a field. */
export function FieldError({ className, ...attributes }: ComponentProps<"div">) {
  return <div className={joinClasses(styles.error, className)} {...attributes} />;
}
