import { IonTitle } from "@ionic/react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./ToolbarTitle.module.css";

interface ToolbarTitleProps {
  /** At the start and large, as on a wide top-level page. */
  startAligned?: boolean;
  children?: string;
}

/** The title in a page's toolbar. A long one takes two lines, where the framework alone would cut it. */
export function ToolbarTitle({ startAligned, children }: ToolbarTitleProps) {
  return (
    <IonTitle className={joinClasses(styles.title, startAligned && styles.startAligned)}>
      <h1>{children}</h1>
    </IonTitle>
  );
}
