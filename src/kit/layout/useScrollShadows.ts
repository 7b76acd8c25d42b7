import { useEffect, useEffectEvent, useRef, useState } from "react";

/** How far, in pixels, the content may be away from an edge that still counts as reached. */
const tolerance = 4;

/**
 * Tells whether the content of a scrolling area goes on above or below what is visible. A page that isn't active, or
 * that stands behind a modal, keeps what it showed last.
 */
export function useScrollShadows<Scroller extends HTMLElement = HTMLIonContentElement>(
  isActive: boolean,
  openedModalsCount: number,
  isInModal = false,
) {
  const scrollElementRef = useRef<Scroller>(null);
  const [showUpperShadow, setShowUpperShadow] = useState(false);
  const [showBottomShadow, setShowBottomShadow] = useState(false);
  const isWatching = isActive && (isInModal || openedModalsCount === 0);

  const handleScroll = async () => {
    // The phone framework's content area scrolls inside itself.
    const element: (HTMLElement & Partial<HTMLIonContentElement>) | null = scrollElementRef.current;
    const scroller = (await element?.getScrollElement?.()) ?? element;
    if (!scroller) return;
    setShowUpperShadow(scroller.scrollTop > tolerance);
    setShowBottomShadow(scroller.scrollHeight - scroller.clientHeight - scroller.scrollTop > tolerance);
  };

  const measure = useEffectEvent(() => void handleScroll());
  // Content that arrives or grows makes no scroll event.
  useEffect(() => {
    const content = scrollElementRef.current;
    if (!content || !isWatching) return;
    const observer = new ResizeObserver(() => measure());
    for (const element of [content, ...content.children]) observer.observe(element);
    return () => observer.disconnect();
  }, [isWatching]);

  return { scrollElementRef, handleScroll, showUpperShadow, showBottomShadow };
}
