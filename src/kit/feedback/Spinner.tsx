/*
 * Draws a round loading mark as inline SVG: a faint full ring with a solid quarter arc over it.
 */
import type { ComponentProps } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Spinner.module.css";

interface SpinnerProps extends ComponentProps<"svg"> {
  /** In pixels. */
  size: number;
}

export function Spinner({ size, className, ...attributes }: SpinnerProps) {
  // The caller's attributes are spread last and win over those above them, even `aria-hidden`;
  // `className` is taken out beforehand and joined to the spinner's own class.
  return (
    <svg
      width={size}
      height={size}
      viewBox="0 0 25 25"
      fill="none"
      aria-hidden="true"
      className={joinClasses(styles.spinner, className)}
      {...attributes}
    >
      <circle cx="12.5" cy="12.5" r="10" stroke="rgb(24, 106, 255)" strokeOpacity="0.2" strokeWidth="5" />
      <path d="M12.5 2.5a10 10 0 0 1 10 10" stroke="#186aff" strokeWidth="5" strokeLinecap="round" />
    </svg>
  );
}
