import { type ReactNode, use, useEffect } from "react";
import styles from "./AskBeforeLeaving.module.css";
import { FrameGuardContext } from "./frameGuard";
import { type LeavingOptions, useLeaving } from "./useLeaving";

/**
 * Stands around a form, on a page or in whatever opens over one. Once something is typed there, every way out asks first,
 * but those that the form itself offers. With `isUnsaved` it may stand anywhere beside the fields.
 */
export function AskBeforeLeaving({ children, ...options }: LeavingOptions & { children?: ReactNode }) {
  const { fieldEvents, guard, question } = useLeaving(options);
  const frame = use(FrameGuardContext);

  useEffect(() => {
    frame.current = guard;
    return () => {
      frame.current = undefined;
    };
  });

  return (
    <div className={styles.form} {...fieldEvents}>
      {children}
      {question}
    </div>
  );
}
