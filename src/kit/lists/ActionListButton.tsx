import type { ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ActionListButton.module.css";

interface ActionListButtonProps {
  onClick?: () => void;
  icon?: ReactNode;
  children?: ReactNode;
  subtitle?: ReactNode;
  hideForwardIcon?: boolean;
  /** Whether the feature behind the row is on. It changes the look only. */
  enabled?: boolean;
}

/** A full-width row that begins an action, for instance adding an address. */
export function ActionListButton({
  onClick,
  icon,
  children,
  subtitle,
  hideForwardIcon,
  enabled,
}: ActionListButtonProps) {
  return (
    <button
      type="button"
      className={joinClasses(
        styles.button,
        !hideForwardIcon && styles.forward,
        enabled === true && styles.enabled,
        enabled === false && styles.disabled,
      )}
      onClick={onClick}
    >
      <span className={styles.tile}>{icon}</span>
      <span className={styles.text}>
        <span className={styles.label}>{children}</span>
        {subtitle && <span className={styles.subtitle}>{subtitle}</span>}
      </span>
    </button>
  );
}
