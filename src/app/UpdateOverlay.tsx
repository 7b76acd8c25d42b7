import { Loader } from "@/kit/feedback/Loader";
import styles from "./UpdateOverlay.module.css";

/** Hides the application while a new version of it is being installed. */
export function UpdateOverlay() {
  return (
    <div className={styles.overlay}>
      <Loader delay={0} />
    </div>
  );
}
