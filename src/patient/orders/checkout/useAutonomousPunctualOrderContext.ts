/*
 * Fetches what the checkout needs to know about the signed-in patient and names the type of that
 * answer.
 */
import { useQuery } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import {
  GetAutonomousPunctualOrderContextDocument,
  type GetAutonomousPunctualOrderContextQuery,
} from "./CheckoutContext.generated";

export type CheckoutContext = GetAutonomousPunctualOrderContextQuery;

/** Undefined until it is there. */
export function useAutonomousPunctualOrderContext() {
  const { data, error } = useQuery(GetAutonomousPunctualOrderContextDocument, {
    variables: { patientUid: useOwnUid() },
  });
  // Thrown only when there is nothing to show; data present beside an error are still returned.
  if (!data && error) throw error;
  return data;
}
