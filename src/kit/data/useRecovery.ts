import { useEffect } from "react";
import { reportError } from "@/core/errorReporting/reportError";

interface Answer {
  data?: unknown;
  error?: unknown;
  refetch: () => Promise<unknown>;
}

const pause = 5_000;

/** Asks a query again that has failed, until it answers. For what is a part of its page only, and would load for ever. */
export function useRecovery({ data, error, refetch }: Answer) {
  const failure = data ? undefined : error;

  useEffect(() => {
    if (!failure) return;
    const timer = setTimeout(() => refetch().catch(reportError), pause);
    return () => clearTimeout(timer);
  }, [failure, refetch]);
}
