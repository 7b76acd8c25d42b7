/*
 * Joins a feature flag, a cached query and `findNextRenewal` into one answer: a renewal,
 * "not-applicable", or undefined while there is no data.
 */
import { useQuery } from "@apollo/client/react";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { AutomaticRenewalsDocument } from "./AutomaticRenewals.generated";
import { findNextRenewal } from "./findNextRenewal";

/** When the family gets medication by itself again: undefined while it is on its way. */
export function useNextAutomaticRenewal() {
  const uid = useOwnUid();
  const { featureFlags } = useRuntimeConfig();
  const { data, error, refetch } = useQuery(AutomaticRenewalsDocument, {
    variables: { uid },
    fetchPolicy: "cache-first",
    notifyOnNetworkStatusChange: false,
  });
  useRefetchOnEntry(refetch);

  // Stands below the hooks, because React needs them to run in the same order at each render.
  if (!featureFlags.automaticRenewal) return "not-applicable";
  // With data at hand, an error is passed over.
  if (!data && error) throw error;
  return data && (findNextRenewal(data.patient_by_pk) ?? "not-applicable");
}
