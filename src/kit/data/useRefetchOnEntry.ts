import { reportError } from "@/core/errorReporting/reportError";
import { usePageEntry } from "@/kit/page/usePageEntry";

/**
 * Asks a query again each time its page comes to the front: pages left behind stay mounted, with what they knew then. Give
 * the query `notifyOnNetworkStatusChange: false`, or the asking alone draws the whole page once more as it appears.
 */
export function useRefetchOnEntry(refetch: () => Promise<unknown>) {
  usePageEntry(() => void refetch().catch(reportError));
}
