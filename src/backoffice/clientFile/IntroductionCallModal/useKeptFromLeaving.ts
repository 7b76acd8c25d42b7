import { useEffect } from "react";
import { useBackSteps, watchBackSteps } from "@/kit/modals/useBackSteps";

/**
 * The browser's back button closes the window and leaves the page below it alone; a reload asks first when something isn't
 * saved. `close` answers whether it did.
 */
export function useKeptFromLeaving(isDirty: boolean, close: () => boolean) {
  useEffect(watchBackSteps, []);
  useBackSteps(1, close);

  useEffect(() => {
    if (!isDirty) return;
    const ask = (event: BeforeUnloadEvent) => event.preventDefault();
    window.addEventListener("beforeunload", ask);
    return () => window.removeEventListener("beforeunload", ask);
  }, [isDirty]);
}
