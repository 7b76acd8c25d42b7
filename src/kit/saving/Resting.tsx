import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { isPageOnItsWayOut } from "@/kit/navigation/isLeavingPage";
import styles from "./Resting.module.css";

interface RestingProps {
  /** What was entered is on its way. */
  isBusy?: boolean;
  children?: ReactNode;
}

/** In milliseconds: no page or modal takes longer to go. */
const longestClosing = 1000;

/**
 * Stands around fields. While they are saved they take nothing more, since it would be lost when the form closes. What
 * stands in an `AskBeforeLeaving` has it already.
 */
export function Resting({ isBusy = false, children }: RestingProps) {
  const box = useRef<HTMLDivElement>(null);
  /** What rests loses the focus, and can't be given it. */
  const focusBefore = useRef<Element>(null);
  const [isClosing, setIsClosing] = useState(false);

  useLayoutEffect(() => {
    const { activeElement } = document;
    const before = focusBefore.current;
    focusBefore.current = isBusy ? activeElement : null;
    if (isBusy || !before) return;

    // Saved, and about to go: what is typed until then would be lost, too.
    const modal = box.current!.closest<HTMLElement & { presented: boolean }>("ion-modal");
    if (isPageOnItsWayOut() || modal?.presented === false) {
      setIsClosing(true);
      setTimeout(() => setIsClosing(false), longestClosing);
      return;
    }
    // Who has gone elsewhere stays there. A press on what rests only leads to what stands around it.
    if (activeElement !== before && !activeElement?.contains(box.current)) return;
    const named = box.current!.querySelector<HTMLElement>("[aria-invalid=true]");
    if (named) named.focus();
    else if (before instanceof HTMLElement && box.current!.contains(before)) before.focus({ preventScroll: true });
  }, [isBusy]);

  return (
    <div ref={box} className={styles.box} inert={isBusy || isClosing}>
      {children}
    </div>
  );
}
