import { type ReactNode, useSyncExternalStore } from "react";

// Each range is the other side of one of two thresholds, so that no fractional width falls between them.
const mobileQuery = "(max-width: 768px)";
const belowDesktopQuery = "(max-width: 992px)";

/** A phone on its side. */
const lowQuery = "(max-height: 479px) and (orientation: landscape)";

interface BreakpointProps {
  children?: ReactNode;
}

export function useIsMobile() {
  return useMediaQuery(mobileQuery);
}

export function useIsDesktop() {
  return !useMediaQuery(belowDesktopQuery);
}

export function useIsLow() {
  return useMediaQuery(lowQuery);
}

export function MobileOnly({ children }: BreakpointProps) {
  return useIsMobile() ? children : null;
}

export function TabletAndUp({ children }: BreakpointProps) {
  return useIsMobile() ? null : children;
}

function useMediaQuery(query: string) {
  return useSyncExternalStore(
    (onChange) => {
      const list = window.matchMedia(query);
      list.addEventListener("change", onChange);
      return () => list.removeEventListener("change", onChange);
    },
    () => window.matchMedia(query).matches,
  );
}
