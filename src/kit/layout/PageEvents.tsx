import { type ReactNode, useEffect, useState } from "react";
import { PageEntryContext } from "@/kit/page/usePageEntry";
import { useIsPageInFront } from "./useIsPageInFront";

/**
 * Tells the hooks of one page in the stack when it comes to the front, and when it is left. The phone framework's own events
 * don't do: there is none for a page that a redirect leads back to.
 */
export function PageEvents({ children }: { children: ReactNode }) {
  const isInFront = useIsPageInFront();
  const [page] = useState(createWatchedPage);
  useEffect(() => page.change(isInFront), [isInFront, page]);

  return <PageEntryContext.Provider value={page.watch}>{children}</PageEntryContext.Provider>;
}

function createWatchedPage() {
  const listeners = new Set<(isInFront: boolean) => void>();
  let current = true;
  return {
    watch: (listener: (isInFront: boolean) => void) => {
      listeners.add(listener);
      listener(current);
      return () => {
        listeners.delete(listener);
      };
    },
    change: (isInFront: boolean) => {
      if (isInFront === current) return;
      current = isInFront;
      for (const listener of listeners) listener(isInFront);
    },
  };
}
