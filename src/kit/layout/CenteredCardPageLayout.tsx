/*
 * Lays out an Ionic page whose scrolling content is one card: a toolbar with the logo and title,
 * an optional blurb, the children and the footer. The toolbar sits in a plain div inside the card,
 * so it scrolls with the content. The breakpoint wrappers decide which of two places shows the
 * footer.
 */
import "./startPhoneFramework";
import { IonContent, IonFooter, IonPage, IonToolbar } from "@ionic/react";
import type { ReactNode } from "react";
import { CompactLogo } from "@/kit/illustrations/CompactLogo";
import { PageFooterContent } from "@/kit/page/pageFooter";
import { MobileOnly, TabletAndUp } from "@/kit/theme/breakpoints";
import { joinClasses } from "@/kit/theme/joinClasses";
import { CenteredColumn } from "./CenteredColumn";
import styles from "./cardPages.module.css";
import contentStyles from "./pageContent.module.css";
import headerStyles from "./pageHeaders.module.css";
import { ToolbarTitle } from "./ToolbarTitle";

interface CenteredCardPageLayoutProps {
  id?: string;
  title?: string;
  blurb?: ReactNode;
  /** In the card, on a phone in the fixed footer of the screen. */
  footer?: ReactNode;
  /**
   * These appear once, in the card, whatever the width.
   */
  children?: ReactNode;
}

/** A page that is one centred card, such as that of the one-time code. */
export function CenteredCardPageLayout({ id, title, blurb, footer, children }: CenteredCardPageLayoutProps) {
  // The footer is placed twice in the tree, and React keeps separate state for each place. What a
  // footer has to remember across a change of width belongs in the caller.
  return (
    <IonPage id={id}>
      <IonContent className={contentStyles.content}>
        <div className={joinClasses(styles.column, styles.middle)}>
          <div className={styles.card}>
            <div className={headerStyles.header}>
              <IonToolbar className={headerStyles.toolbar}>
                <CompactLogo slot="start" height={30} />
                <ToolbarTitle>{title}</ToolbarTitle>
              </IonToolbar>
            </div>
            {blurb && <CenteredColumn className={styles.blurb}>{blurb}</CenteredColumn>}
            {children}
            <TabletAndUp>{footer}</TabletAndUp>
          </div>
        </div>
      </IonContent>
      <MobileOnly>
        <IonFooter className="ion-no-border">
          <PageFooterContent>{footer}</PageFooterContent>
        </IonFooter>
      </MobileOnly>
    </IonPage>
  );
}
