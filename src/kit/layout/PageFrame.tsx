/*
 * Stacks header, content and footer in an Ionic page and turns its flags into classes. It also
 * hands the footer's ref down by context, so that code within the content can reach the footer
 * element.
 */
import { IonFooter, IonPage } from "@ionic/react";
import { type ReactNode, useRef } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import { FooterContext } from "./FooterPortal";
import styles from "./PageFrame.module.css";
import { PageFooterContent } from "./pageFooter";

interface PageFrameProps {
  id?: string;
  header?: ReactNode;
  /**
   * Without one no footer element is rendered, and the ref in the context stays null.
   */
  footer?: ReactNode;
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
  // The context carries the ref object, not the element. The element is attached after rendering,
  // and that alone renders nothing again, so read `current` in an effect or later.
  const footerElement = useRef<HTMLIonFooterElement>(null);

  return (
    <IonPage
      id={id}
      className={joinClasses(
        styles.frame,
        isChildPage && styles.childPage,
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
    </IonPage>
  );
}
