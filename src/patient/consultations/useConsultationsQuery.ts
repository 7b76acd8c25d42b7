import type { WatchQueryFetchPolicy } from "@apollo/client";
import { useQuery } from "@apollo/client/react";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { ConsultationsDocument } from "./Consultations.generated";

export function useConsultationsQuery(fetchPolicy?: WatchQueryFetchPolicy) {
  const { uid } = useAuthenticatedFirebaseAuth().authState.user;
  return useQuery(ConsultationsDocument, { variables: { uid }, fetchPolicy });
}
