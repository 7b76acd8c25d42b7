import { useEffect, useEffectEvent } from "react";

/** Whoever leaves a provider's page by the browser's "back" button finds ours as it was: still waiting. */
export function useReturnFromProvider(onReturn: () => void) {
  const handleReturn = useEffectEvent(onReturn);

  useEffect(() => {
    const listener = (event: PageTransitionEvent) => event.persisted && handleReturn();
    window.addEventListener("pageshow", listener);
    return () => window.removeEventListener("pageshow", listener);
  }, []);
}
