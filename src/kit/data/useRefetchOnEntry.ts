import { useContext, useEffect, useEffectEvent } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { PageEntryContext } from "@/kit/page/PageEntryContext";

/**
 * Asks a query again each time its page comes to the front: pages left behind stay mounted, with what they knew then. Give
 * the query `notifyOnNetworkStatusChange: false`, or the asking alone draws the whole page once more as it appears.
 */
export function useRefetchOnEntry(refetch: () => Promise<unknown>) {
  const onEntry = useContext(PageEntryContext);
  const askAgain = useEffectEvent(() => void refetch().catch(reportError));

  useEffect(() => onEntry(() => askAgain()), [onEntry]);
}
