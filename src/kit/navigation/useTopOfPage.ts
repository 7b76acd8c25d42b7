import { useEffectEvent, useLayoutEffect } from "react";
import { useLocation, useNavigationType } from "react-router-dom";
import { isWindowInFront } from "./isWindowInFront";

/**
 * Another page begins at its top, unless its address names a place in it. On the way back the browser leads to the place that
 * was left. For pages that scroll with the window.
 */
export function useTopOfPage() {
  const { pathname, hash } = useLocation();
  const navigationType = useNavigationType();
  const beginAtTop = useEffectEvent(() => {
    if (navigationType !== "POP" && !hash && !isWindowInFront()) window.scrollTo(0, 0);
  });

  useLayoutEffect(() => beginAtTop(), [pathname]);
}
