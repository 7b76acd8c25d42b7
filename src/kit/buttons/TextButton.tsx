import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./TextButton.module.css";

export interface TextButtonProps extends ComponentProps<"button"> {
  color?: "primary" | "secondary" | "red" | "black";
}

/** A button that shows only its text. It submits a form only when its `type` says so. */
export function TextButton({ color = "primary", type = "button", className, ...attributes }: TextButtonProps) {
  return <button type={type} className={joinClasses(styles.button, styles[color], className)} {...attributes} />;
}
