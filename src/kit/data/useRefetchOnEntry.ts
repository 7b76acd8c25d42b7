import { useContext, useEffect, useEffectEvent } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { PageEntryContext } from "@/kit/page/PageEntryContext";

/** Asks a query again each time its page is come back to: pages left behind stay mounted, with what they knew then. */
export function useRefetchOnEntry(refetch: () => Promise<unknown>) {
  const onEntry = useContext(PageEntryContext);
  const askAgain = useEffectEvent(() => void refetch().catch(reportError));

  useEffect(() => onEntry(() => askAgain()), [onEntry]);
}
