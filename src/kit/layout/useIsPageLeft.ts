import { useRef } from "react";
import { useLocation } from "react-router-dom";
import { usePageEntry } from "@/kit/page/usePageEntry";

/** Returns the function that tells whether this page was left: what ends late must lead nobody away from the next one. */
export function useIsPageLeft() {
  const { pathname } = useLocation();
  const isLeft = useRef(false);
  usePageEntry(
    () => {
      isLeft.current = false;
    },
    () => {
      isLeft.current = true;
    },
  );
  // The address changes a moment before the page hears of it.
  return () => isLeft.current || new URL(pathname, window.location.origin).pathname !== window.location.pathname;
}
