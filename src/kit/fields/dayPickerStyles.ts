import "react-day-picker/style.css";
import type { CSSProperties } from "react";
import styles from "./dayPickerStyles.module.css";

export const dimmedDay = styles.dimmed!;

/** What the block around a calendar takes for our look: `<div {...dayPickerStyles()}><DayPicker /></div>`. */
export function dayPickerStyles(fontSize = 18) {
  return { className: styles.calendar, style: { "--calendar-font-size": `${fontSize}px` } as CSSProperties };
}
