import type { ComponentProps, ReactNode } from "react";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./AmountRows.module.css";

/** Amounts under each other, with what each is for, and the total last. */
export function AmountRows({ className, ...attributes }: ComponentProps<"dl">) {
  return <dl className={joinClasses(styles.rows, className)} {...attributes} />;
}

interface AmountRowProps {
  label: ReactNode;
  /** In cents. */
  amount: number;
  /** Before the label. */
  icon?: ReactNode;
  isTotal?: boolean;
}

export function AmountRow({ label, amount, icon, isTotal }: AmountRowProps) {
  const formatMoney = useMoneyFormatter();
  return (
    <div className={joinClasses(styles.row, isTotal && styles.total)}>
      <dt>
        {icon}
        {label}
      </dt>
      <dd>{formatMoney(amount)}</dd>
    </div>
  );
}
