/*
 * Renders a top-level page and keeps the shadow of the shared tab bar in step with its scroll
 * position. Scroll events go to `useScrollShadows`; its bottom flag reaches the page's frame
 * directly and the tab bar through the page context. Unlike the header of a child page, this one
 * is inside the scrolling content.
 */
import { IonContent } from "@ionic/react";
import { type ReactNode, useEffect } from "react";
import { Loader } from "@/kit/feedback/Loader";
import { usePageActions, usePageContext } from "@/kit/page/PageContext";
import { PageFrame } from "@/kit/page/PageFrame";
import { useIsDesktop } from "@/kit/theme/breakpoints";
import { PageContentColumn } from "./PageContentColumn";
import contentStyles from "./pageContent.module.css";
import { TopPageHeader } from "./TopPageHeader";
import { usePageLifecycle } from "./usePageLifecycle";
import { useScrollShadows } from "./useScrollShadows";

interface PageLayoutProps {
  id?: string;
  title?: string;
  loading?: boolean;
  footer?: ReactNode;
  /** In place of what the scroll position tells, for the page's own footer. */
  showBottomShadow?: boolean;
  children?: ReactNode;
}

/** A top-level page of the patient face, such as those of the tab bar. */
export function PageLayout({ id, title, loading, footer, showBottomShadow, children }: PageLayoutProps) {
  const { openedModalsCount } = usePageContext();
  const { setDisplayToolbarShadow } = usePageActions();
  const isActive = usePageLifecycle(false);
  const isDesktop = useIsDesktop();
  const scroll = useScrollShadows(isActive, openedModalsCount);
  // A footer of the page's own takes the shadow over from the tab bar. Below desktop width, with
  // the scroll flag set, this is true without a footer and false with one.
  const isTabBarShadowed = !isDesktop && scroll.showBottomShadow && !footer;

  // The flag is shared between pages, so a page that isn't active must not write it. Becoming
  // active runs the effect again and replaces what the page before it left there.
  useEffect(() => {
    if (isActive) setDisplayToolbarShadow(isTabBarShadowed);
  }, [isActive, isTabBarShadowed, setDisplayToolbarShadow]);

  // An explicit false turns the frame's shadow off; undefined falls back to the scroll position.
  // The tab bar doesn't heed this prop.
  return (
    <PageFrame id={id} footer={footer} showBottomShadow={showBottomShadow ?? scroll.showBottomShadow}>
      <IonContent
        ref={scroll.scrollElementRef}
        className={contentStyles.content}
        scrollEvents
        onIonScroll={scroll.handleScroll}
      >
        {(!isDesktop || title) && <TopPageHeader title={title} />}
        <PageContentColumn>{loading ? <Loader /> : children}</PageContentColumn>
      </IonContent>
    </PageFrame>
  );
}
