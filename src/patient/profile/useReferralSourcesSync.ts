/*
 * Merges the referral sources on the patient's record with further ones and sends the result when
 * the list has changed in length. An effect starts this for each new patient object, and a failed
 * mutation is only reported.
 */
import { useMutation } from "@apollo/client/react";
import { useEffect, useEffectEvent } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { useAuth } from "@/core/session/useAuth";
import { filterReferralSources } from "../attribution/filterReferralSources";
import { mergeReferralSources } from "../attribution/mergeReferralSources";
import { UpdatePatientReferralSourcesDocument } from "./UpdatePatientReferralSources.generated";
import type { MyProfilePatient } from "./useMyProfileQuery";

/** Adds to the patient's record what this browser knows of where they came from. Staff acting for them add nothing. */
export function useReferralSourcesSync(patient: MyProfilePatient | null | undefined) {
  const { isParentSession } = useAuth();
  const [updateReferralSources] = useMutation(UpdatePatientReferralSourcesDocument);

  // An effect event reads the current `isParentSession` without making it a dependency.
  const sync = useEffectEvent(() => {
    if (!patient || isParentSession) return;
    const stored = filterReferralSources(patient.referral_sources);
    const referralSources = mergeReferralSources(stored);
    // Relies on merging to add entries: two stored and three merged are sent, two and two are not.
    if (referralSources.length === stored.length) return;
    updateReferralSources({ variables: { patientUid: patient.uid, referralSources } }).catch(reportError);
  });
  useEffect(() => sync(), [patient]);
}
