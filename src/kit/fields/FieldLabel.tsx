import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./FieldLabel.module.css";

/** The label row of a field. `htmlFor` names the control. */
export function FieldLabel({ className, ...attributes }: ComponentProps<"label">) {
  // biome-ignore lint/a11y/noLabelWithoutControl: the caller gives the control's id or puts the control inside.
  return <label className={joinClasses(styles.label, className)} {...attributes} />;
}
