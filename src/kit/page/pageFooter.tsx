import type { ReactNode } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./pageFooter.module.css";

/** The white box at the bottom of a page; its child keeps clear of the phone's own bar. */
export function PageFooterContent({ children }: { children?: ReactNode }) {
  return <div className={styles.footer}>{children}</div>;
}

interface PageFooterSlotProps {
  id: string;
  children?: ReactNode;
}

/** A place in the footer that is filled from elsewhere, by its id. Empty, it takes no room. */
export function PageFooterSlot({ id, children }: PageFooterSlotProps) {
  return (
    <div id={id} className={styles.slot}>
      {children}
    </div>
  );
}

export function PageFooterSlotNarrow({ id, children }: PageFooterSlotProps) {
  return (
    <div id={id} className={joinClasses(styles.slot, styles.narrow)}>
      {children}
    </div>
  );
}
