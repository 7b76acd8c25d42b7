/*
 * Lays out a page as header, content and optional footer, either as a page of Ionic's own or as a
 * plain box within a `StackPage`. The content gets a ref to the footer through `FooterContext`, by
 * which a `FooterPortal` inside finds the slot of this very page.
 */
import { IonFooter, IonPage } from "@ionic/react";
import { type ReactNode, use, useRef } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import { FooterContext } from "./FooterPortal";
import styles from "./PageFrame.module.css";
import { PageFooterContent } from "./pageFooter";
import { StackPageContext } from "./StackPageContext";

interface PageFrameProps {
  id?: string;
  header?: ReactNode;
  footer?: ReactNode;
  /**
   * Only chooses a style here, and has no effect within a stack page.
   */
  isChildPage?: boolean;
  showUpperShadow?: boolean;
  showBottomShadow?: boolean;
  children?: ReactNode;
}

/** One page of the phone framework: a header, the scrolling content, and a footer that stays at the bottom. */
export function PageFrame({
  id,
  header,
  footer,
  isChildPage = false,
  showUpperShadow = false,
  showBottomShadow = false,
  children,
}: PageFrameProps) {
  // Stays null without a `footer`; a `FooterPortal` then looks for its slot in the whole document.
  const footerElement = useRef<HTMLIonFooterElement>(null);
  const isInStackPage = use(StackPageContext);
  // The plain box gets the class `ion-page` by hand below, which keeps Ionic's page styles.
  // Another element type here would mount all the content anew.
  const Page = isInStackPage ? "div" : IonPage;

  return (
    <Page
      id={id}
      className={joinClasses(
        isInStackPage && "ion-page",
        styles.frame,
        isChildPage && !isInStackPage && styles.childPage,
        showUpperShadow && styles.upperShadow,
        showBottomShadow && styles.bottomShadow,
      )}
    >
      {header}
      <FooterContext value={footerElement}>{children}</FooterContext>
      {footer && (
        <IonFooter ref={footerElement} className="ion-no-border">
          <PageFooterContent>{footer}</PageFooterContent>
        </IonFooter>
      )}
    </Page>
  );
}
