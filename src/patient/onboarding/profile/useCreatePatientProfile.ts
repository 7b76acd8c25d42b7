/*
 * Watches the signed-in patient's profile query and, once it answers without a record, starts the
 * creation from an effect. State holds whether an attempt has begun and how it failed. The caller
 * gets the failure and a `retry` that clears both, which lets the effect start over.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { addBreadcrumb } from "@/core/errorReporting/addBreadcrumb";
import { reportError } from "@/core/errorReporting/reportError";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { signOutEverywhere } from "@/core/session/signOutEverywhere";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useMyProfileQuery } from "../../profile/useMyProfileQuery";
import { createPatientProfilePatiently, StaffRefusal } from "./createPatientProfile";

/** Makes the patient record of whoever has signed up and has none. Former staff are signed out instead. */
export function useCreatePatientProfile() {
  const { authState, isPatient, isAdmin, isParentSession } = useAuthenticatedFirebaseAuth();
  const { user } = authState;
  // On the way in, the step before this one has just asked.
  const { data, error } = useMyProfileQuery({
    variables: { uid: user.uid },
    fetchPolicy: "cache-first",
    skip: !isPatient,
  });
  const loadClient = useGraphqlClient();
  const [hasBegun, setHasBegun] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  // An error counts only when there is no data to go by; with a cached answer the hook carries on.
  if (!data && error) throw error;

  // Waits for `data`, since a query that is loading or skipped also has no record to show.
  const isMissing = Boolean(data) && !data?.patient_by_pk && !isAdmin && !isParentSession;

  const create = useEffectEvent(async () => {
    // Set before the first await, so that a render during the creation cannot start a second one.
    setHasBegun(true);
    addBreadcrumb({ category: "sign-up", message: "Auto creating account" });
    try {
      await createPatientProfilePatiently(await loadClient(), user);
    } catch (creationError) {
      // Staff get no `failure`, so there is nothing to retry while they are signed out.
      if (creationError instanceof StaffRefusal) return signOutEverywhere("staff-account");
      reportError(creationError);
      setFailure(creationError);
    }
  });
  useEffect(() => {
    if (isMissing && !hasBegun) void create();
  }, [isMissing, hasBegun]);

  const retry = () => {
    setFailure(undefined);
    // This restarts the work: the effect depends on `hasBegun` and calls `create` again if the
    // record is still missing.
    setHasBegun(false);
  };
  return { failure, retry };
}
