import type { ReactNode } from "react";
import styles from "./Specimen.module.css";

interface SpecimenProps {
  /** The widget's name, as it is imported. */
  name: string;
  /** Its folder in the room. */
  from: string;
  room?: "kit" | "domain";
  wide?: boolean;
  /** Under each other, each over the full width. */
  stacked?: boolean;
  children: ReactNode;
}

/** One widget in its states, with where to find it. */
export function Specimen({ name, from, room = "kit", wide, stacked, children }: SpecimenProps) {
  return (
    <section className={wide ? styles.wide : styles.specimen}>
      <p className={styles.name}>
        {name}{" "}
        <span>
          @/{room}/{from}
        </span>
      </p>
      <div className={stacked ? styles.stacked : styles.states}>{children}</div>
    </section>
  );
}

export function SpecimenGroup({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className={styles.group}>
      <h2 className={styles.groupTitle}>{title}</h2>
      <div className={styles.grid}>{children}</div>
    </section>
  );
}
