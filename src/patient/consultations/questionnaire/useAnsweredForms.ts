/*
 * Sends the answered forms still stored for a uid, on mount, when the uid changes and on each
 * return to the app. Failures are reported, not thrown.
 */
import { useApolloClient } from "@apollo/client/react";
import { useEffect, useEffectEvent } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { useRefetch } from "@/kit/data/useRefetch";
import { useReturnToApp } from "@/kit/data/useReturnToApp";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { reportAnsweredForms } from "./answeredForms";

/** Tells the pharmacy of questionnaires whose page was closed before it knew that they were answered. */
export function useAnsweredForms(uid: string) {
  const client = useApolloClient();
  const refetch = useRefetch<PatientQuery>();

  const report = async () => {
    try {
      // A failed form rejects the whole run, so the refetch is skipped and the unsent forms stay
      // stored for next time.
      if (await reportAnsweredForms(client, uid)) await refetch("Consultations", "HomePage", "LeadData");
    } catch (error) {
      reportError(error);
    }
  };
  useReturnToApp(() => void report());
  const begin = useEffectEvent(report);
  useEffect(() => void begin(), [uid]);
}
