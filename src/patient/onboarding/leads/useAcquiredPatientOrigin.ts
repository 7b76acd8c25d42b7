/*
 * Looks up the origin of a signed-in lead whenever the lead's uid changes, and keeps the answer in
 * state; a failed lookup is reported and leaves that state as it was.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { useAuth } from "@/core/session/useAuth";
import { askForLeadOrigin, type LeadOrigin } from "./askForLeadOrigin";

/** Who sent the lead who is signed in; empty for everybody else, and until it is known. */
export function useAcquiredPatientOrigin(): LeadOrigin {
  const { authState, isAcquisitionLead } = useAuth();
  const leadUid = authState.status === "in" && isAcquisitionLead ? authState.user.uid : undefined;
  const loadClient = useGraphqlClient();
  const [origin, setOrigin] = useState<LeadOrigin>({});

  const ask = useEffectEvent(async (uid: string) => setOrigin(await askForLeadOrigin(await loadClient(), uid)));
  useEffect(() => {
    if (leadUid) ask(leadUid).catch(reportError);
  }, [leadUid]);

  // The state outlives a sign-out, so without a lead an empty object is returned in place of the
  // last answer.
  return leadUid ? origin : {};
}
