/*
 * Queries the consultations of the signed-in patient; the caller may choose the fetch policy, and
 * refetches don't set the loading flag.
 */
import type { WatchQueryFetchPolicy } from "@apollo/client";
import { useQuery } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { ConsultationsDocument } from "./Consultations.generated";

export function useConsultationsQuery(fetchPolicy?: WatchQueryFetchPolicy) {
  const uid = useOwnUid();
  return useQuery(ConsultationsDocument, { variables: { uid }, fetchPolicy, notifyOnNetworkStatusChange: false });
}
