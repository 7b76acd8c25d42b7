import { useLayoutEffect, useSyncExternalStore } from "react";
import { ToastContainer } from "@/kit/actions/ToastContainer";
import { toastList } from "@/kit/actions/toasts";
import { findLayer } from "@/kit/navigation/findLayer";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PatientToasts.module.css";

/** Toasts of the patient face: at the bottom, and above the tab bar where there is one. */
export function PatientToasts({ aboveTabs }: { aboveTabs?: boolean }) {
  const toasts = useSyncExternalStore(toastList.subscribe, toastList.current);

  // Somebody may want to press again what has just failed.
  useLayoutEffect(() => {
    if (toasts.length > 0) document.documentElement.style.setProperty("--page-buttons", `${measureButtons()}px`);
  }, [toasts]);

  return (
    <ToastContainer position="bottom-center" className={joinClasses(styles.toasts, aboveTabs && styles.aboveTabs)} />
  );
}

/** How far the buttons reach up that end the page, or the modal over it. Pages left behind are hidden, and have no height. */
function measureButtons() {
  const boxes = Array.from(findLayer().querySelectorAll("ion-footer"), (footer) => footer.getBoundingClientRect());
  return Math.max(0, ...boxes.map(({ height, top }) => height && window.innerHeight - top));
}
