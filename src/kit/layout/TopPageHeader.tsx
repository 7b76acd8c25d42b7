/*
 * Draws a toolbar with a logo, left out on desktop, and a title if there is one. On desktop
 * without a title the toolbar is empty.
 */
import { IonToolbar } from "@ionic/react";
import { CompactLogo } from "@/kit/illustrations/CompactLogo";
import { WordLogo } from "@/kit/illustrations/WordLogo";
import { useIsDesktop } from "@/kit/theme/breakpoints";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./pageHeaders.module.css";
import { ToolbarTitle } from "./ToolbarTitle";

/** The header of a top-level page; it scrolls away with the content. */
export function TopPageHeader({ title }: { title?: string }) {
  const isDesktop = useIsDesktop();
  // With a title the compact logo stands beside it; otherwise the word logo has the toolbar alone.
  const Logo = title ? CompactLogo : WordLogo;

  return (
    <div className={joinClasses(styles.header, styles.scrolling)}>
      <IonToolbar className={styles.toolbar}>
        {!isDesktop && <Logo slot="start" height={30} className={styles.logo} />}
        {title && <ToolbarTitle startAligned={isDesktop}>{title}</ToolbarTitle>}
      </IonToolbar>
    </div>
  );
}
