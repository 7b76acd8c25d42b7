import { type RefObject, useEffect, useState } from "react";

/** Whether an element is on screen or about to be, or ever was: for what is only worth loading then. */
export function useComesIntoView(element: RefObject<Element | null>) {
  const [hasComeIntoView, setHasComeIntoView] = useState(false);

  useEffect(() => {
    if (hasComeIntoView || !element.current) return;
    const observer = new IntersectionObserver(
      (entries) => {
        if (entries.some(({ isIntersecting }) => isIntersecting)) setHasComeIntoView(true);
      },
      { rootMargin: "200px" },
    );
    observer.observe(element.current);
    return () => observer.disconnect();
  }, [element, hasComeIntoView]);

  return hasComeIntoView;
}
