import type { ComponentProps, ReactNode } from "react";
import { Spinner } from "@/kit/feedback/Spinner";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./IconButton.module.css";

interface IconButtonProps extends Omit<ComponentProps<"button">, "children"> {
  /** Names the button to those who don't know its picture, also as a tooltip. */
  label: string;
  icon: ReactNode;
  /** For dense rows and the corners of cards. */
  compact?: boolean;
  /** Shows that the action is running; it can't be pressed meanwhile. */
  loading?: boolean;
}

/** A button that shows only a picture, in the colour of the text around it. */
export function IconButton({ label, icon, compact, loading, disabled, className, ...attributes }: IconButtonProps) {
  return (
    <button
      type="button"
      title={label}
      aria-label={label}
      aria-busy={loading || undefined}
      disabled={disabled || loading}
      className={joinClasses(styles.button, compact && styles.compact, className)}
      {...attributes}
    >
      {loading ? <Spinner size={18} /> : icon}
    </button>
  );
}
