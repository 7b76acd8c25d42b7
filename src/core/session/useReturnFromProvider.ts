import { useEffect } from "react";

/** Whoever leaves a provider's page by the browser's "back" button finds ours as it was: still waiting. */
export function useReturnFromProvider(onReturn: () => void) {
  useEffect(() => {
    const listener = (event: PageTransitionEvent) => event.persisted && onReturn();
    window.addEventListener("pageshow", listener);
    return () => window.removeEventListener("pageshow", listener);
  }, []);
}
