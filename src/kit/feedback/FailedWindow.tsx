import type { ReactNode } from "react";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import styles from "./FailedWindow.module.css";
import { FatalErrorNotice } from "./FatalErrorNotice";

/** What is left of a face that has failed as a whole: who we are, what happened, and what its children offer. */
export function FailedWindow({ children }: { children?: ReactNode }) {
  return (
    <main className={styles.window}>
      <WordLogo height={36} />
      <FatalErrorNotice />
      {children}
    </main>
  );
}
