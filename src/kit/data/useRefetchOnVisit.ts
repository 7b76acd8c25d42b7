import { useEffect, useEffectEvent } from "react";
import { useLocation } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";

interface Answer {
  loading: boolean;
  refetch: () => Promise<unknown>;
}

/** Asks a query again when its page is visited again from itself: a press on its own menu entry is how staff look for new work. */
export function useRefetchOnVisit({ loading, refetch }: Answer) {
  const { key } = useLocation();
  const askAgain = useEffectEvent(() => {
    if (!loading) refetch().catch(reportError);
  });
  useEffect(() => askAgain(), [key]);
}
