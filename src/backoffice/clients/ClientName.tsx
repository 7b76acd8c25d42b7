import styles from "./ClientName.module.css";

/** A name in a list: in one piece, unless it is longer than names are. Its tooltip has all of it. */
export function ClientName({ children }: { children: string }) {
  return (
    <span className={styles.name} title={children}>
      {children}
    </span>
  );
}
