/*
 * Puts together a page with a back button: the header goes into the frame, and the content scrolls
 * inside an error boundary. Scroll events feed `useScrollShadows`, whose flags go to the frame to
 * draw the shadows. The page context supplies the child-page flag and the number of open modals.
 */
import { IonContent } from "@ionic/react";
import type { ReactNode } from "react";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { usePageContext } from "@/kit/page/PageContext";
import { PageFrame } from "@/kit/page/PageFrame";
import { ChildPageHeader } from "./ChildPageHeader";
import { PageContentColumn } from "./PageContentColumn";
import contentStyles from "./pageContent.module.css";
import type { BackRoute } from "./useGoBack";
import { usePageLifecycle } from "./usePageLifecycle";
import { useScrollShadows } from "./useScrollShadows";

interface ChildPageLayoutProps {
  id?: string;
  title?: string;
  /** Where the back button leads when no page was visited before this one. */
  backRoute: BackRoute;
  /**
   * Takes the place of the children, which are unmounted meanwhile and lose their state. The
   * header stays, so the way back remains.
   */
  loading?: boolean;
  footer?: ReactNode;
  children?: ReactNode;
}

/** A page opened from a top-level one, with a way back. */
export function ChildPageLayout({ id, title, backRoute, loading, footer, children }: ChildPageLayoutProps) {
  const { isChildPage, openedModalsCount } = usePageContext();
  const isActive = usePageLifecycle(true);
  // The ref and the handler belong to the scrolling element; what is left in `shadows` is spread
  // onto the frame as props.
  const { scrollElementRef, handleScroll, ...shadows } = useScrollShadows(isActive, openedModalsCount);

  return (
    <PageFrame
      id={id}
      header={<ChildPageHeader title={title} backRoute={backRoute} />}
      footer={footer}
      isChildPage={isChildPage}
      {...shadows}
    >
      <IonContent ref={scrollElementRef} className={contentStyles.content} scrollEvents onIonScroll={handleScroll}>
        <PageContentColumn>
          <ErrorBoundary>{loading ? <Loader /> : children}</ErrorBoundary>
        </PageContentColumn>
      </IonContent>
    </PageFrame>
  );
}
