import { type ComponentProps, createContext, type ReactNode, useContext, useId } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ChoiceCard.module.css";

const ChoiceName = createContext("");

interface ChoiceCardsProps extends ComponentProps<"fieldset"> {
  /** What is to be chosen. */
  label: ReactNode;
  /** Where a title already says it. */
  isLabelHidden?: boolean;
}

/** Choices that exclude each other, one card each. */
export function ChoiceCards({ label, isLabelHidden, className, children, ...attributes }: ChoiceCardsProps) {
  return (
    <fieldset className={joinClasses(styles.choices, className)} {...attributes}>
      <legend className={isLabelHidden ? styles.hidden : styles.label}>{label}</legend>
      <ChoiceName value={useId()}>{children}</ChoiceName>
    </fieldset>
  );
}

interface ChoiceCardProps {
  selected: boolean;
  onSelect: () => void;
  title: ReactNode;
  /** Under the title, quieter. */
  text?: ReactNode;
  icon?: ReactNode;
  /** At the right, for instance a price or a tag. */
  rightContent?: ReactNode;
  disabled?: boolean;
  /** Under the choice, where it may hold buttons of its own. */
  children?: ReactNode;
}

export function ChoiceCard({
  selected,
  onSelect,
  title,
  text,
  icon,
  rightContent,
  disabled,
  children,
}: ChoiceCardProps) {
  return (
    <div className={styles.card}>
      <label className={styles.choice}>
        <input
          type="radio"
          name={useContext(ChoiceName)}
          className={styles.radio}
          checked={selected}
          disabled={disabled}
          onChange={onSelect}
        />
        {icon && <span className={styles.icon}>{icon}</span>}
        <span className={styles.text}>
          <span className={styles.title}>{title}</span>
          {text && <span className={styles.details}>{text}</span>}
        </span>
        {rightContent && <span className={styles.right}>{rightContent}</span>}
      </label>
      {children && <div className={styles.more}>{children}</div>}
    </div>
  );
}
