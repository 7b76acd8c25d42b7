import { ToastContainer } from "@/kit/actions/ToastContainer";
import styles from "./PatientToasts.module.css";

/** Toasts of the patient face: white, and above the tab bar. */
export function PatientToasts() {
  return <ToastContainer position="bottom-center" className={styles.toasts} />;
}
