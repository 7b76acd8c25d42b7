import { useIonViewWillEnter, useIonViewWillLeave } from "@ionic/react";
import { useRef } from "react";
import { useLocation } from "react-router-dom";

/** Returns the function that tells whether this page was left: what ends late must lead nobody away from the next one. */
export function useIsPageLeft() {
  const { pathname } = useLocation();
  const isLeft = useRef(false);
  useIonViewWillEnter(() => {
    isLeft.current = false;
  });
  useIonViewWillLeave(() => {
    isLeft.current = true;
  });
  // The framework is silent when the page that was reloaded is left.
  return () => isLeft.current || new URL(pathname, window.location.origin).pathname !== window.location.pathname;
}
