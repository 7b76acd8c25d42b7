import { ToastContainer } from "@/kit/actions/ToastContainer";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./PatientToasts.module.css";

/** Toasts of the patient face: at the bottom, and above the tab bar where there is one. */
export function PatientToasts({ aboveTabs }: { aboveTabs?: boolean }) {
  return (
    <ToastContainer position="bottom-center" className={joinClasses(styles.toasts, aboveTabs && styles.aboveTabs)} />
  );
}
