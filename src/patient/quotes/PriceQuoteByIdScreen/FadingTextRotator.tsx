import type { CSSProperties } from "react";
import styles from "./FadingTextRotator.module.css";

/** Four short texts that take turns on one line, each for two seconds. */
export function FadingTextRotator({ items }: { items: readonly string[] }) {
  return (
    <ul className={styles.list}>
      {items.map((item, index) => (
        <li key={item} style={{ "--turn": index } as CSSProperties}>
          {item}
        </li>
      ))}
    </ul>
  );
}
