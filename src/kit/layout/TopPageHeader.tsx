import { IonHeader, IonTitle, IonToolbar } from "@ionic/react";
import { CompactLogo } from "@/kit/illustrations/CompactLogo";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import { joinClasses } from "@/kit/theme/joinClasses";
import { useIsDesktop } from "./breakpoints";
import styles from "./pageHeaders.module.css";

/** The header of a top-level page; it scrolls away with the content. */
export function TopPageHeader({ title }: { title?: string }) {
  const isDesktop = useIsDesktop();
  const Logo = title ? CompactLogo : WordLogo;

  return (
    <IonHeader className={joinClasses("ion-no-border", styles.header, styles.scrolling)}>
      <IonToolbar className={styles.toolbar}>
        {!isDesktop && <Logo slot="start" height={30} className={styles.logo} />}
        {title && <IonTitle className={joinClasses(styles.title, isDesktop && styles.startAligned)}>{title}</IonTitle>}
      </IonToolbar>
    </IonHeader>
  );
}
