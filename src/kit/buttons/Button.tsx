import type { ComponentProps, ElementType, ReactNode } from "react";
import { Spinner } from "@/kit/feedback/Spinner";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./Button.module.css";
import type { TextButtonProps } from "./TextButton";
import textStyles from "./TextButton.module.css";

interface ButtonOwnProps {
  /** Only the text, without a face. Secondary unless `primary` or `critical`. */
  text?: boolean;
  primary?: boolean;
  /** For what removes or stops something: red. With `basic`, only the words are: what it begins still asks first. */
  critical?: boolean;
  large?: boolean;
  /** For dense rows of the back office. */
  compact?: boolean;
  /** A white face with a border. */
  basic?: boolean;
  fluid?: boolean;
  /** Shows that the action is running; nothing can be pressed meanwhile. */
  loading?: boolean;
  disabled?: boolean;
  icon?: ReactNode;
  /** The label, in place of children. */
  content?: ReactNode;
  color?: TextButtonProps["color"];
  children?: ReactNode;
  className?: string;
}

export type ButtonProps<Element extends ElementType = "button"> = ButtonOwnProps & {
  /** What it is drawn as, when it isn't a button: `as={LocalizedLink} to="login"`. */
  as?: Element;
} & Omit<ComponentProps<Element>, keyof ButtonOwnProps | "as">;

/** Submits a form only when its `type` says so. */
export function Button<Element extends ElementType = "button">({
  as,
  text,
  primary,
  critical,
  large,
  compact,
  basic,
  fluid,
  loading,
  disabled,
  icon,
  content,
  color,
  className,
  children,
  ...attributes
}: ButtonProps<Element>) {
  const Root: ElementType = as ?? "button";
  const isInert = disabled || loading;
  const state = as ? { "aria-disabled": isInert || undefined } : { type: "button", disabled: isInert };
  const look = text
    ? joinClasses(textStyles.button, textStyles[color ?? getTextColor(critical, primary)])
    : joinClasses(styles.face, getFace(primary, critical, basic));

  return (
    <Root
      {...state}
      aria-busy={loading || undefined}
      {...attributes}
      className={joinClasses(
        look,
        styles.button,
        large && styles.large,
        compact && styles.compact,
        fluid && styles.fluid,
        loading && styles.loading,
        className,
      )}
    >
      {icon}
      {children ?? content}
      {loading && <Spinner size={18} className={styles.spinner} />}
    </Root>
  );
}

function getTextColor(critical?: boolean, primary?: boolean) {
  if (critical) return "red";
  return primary ? "primary" : "secondary";
}

function getFace(primary?: boolean, critical?: boolean, basic?: boolean) {
  if (critical) return basic ? styles.quietCritical : styles.critical;
  if (primary) return styles.primary;
  return basic ? styles.basic : undefined;
}
