/*
 * Turns a flag on when the page is entered and off when it is left; entering also reports
 * `isChildPage` to the page context again.
 */
import { useState } from "react";
import { usePageActions } from "@/kit/page/PageContext";
import { usePageEntry } from "@/kit/page/usePageEntry";

/** Whether this page is the one in front. */
export function usePageLifecycle(isChildPage: boolean) {
  const { setIsChildPage } = usePageActions();
  const [isActive, setIsActive] = useState(true);

  usePageEntry(
    () => {
      setIsActive(true);
      setIsChildPage(isChildPage);
    },
    () => setIsActive(false),
  );

  return isActive;
}
