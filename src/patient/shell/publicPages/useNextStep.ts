/*
 * Reads the signed-in patient's profile and derives from it what is still to be done before the
 * home page. The answer stays undefined until the query has data, then an effect sets it. Somebody
 * who used a provider to log in without having an account is signed out again instead, with an
 * error left for the sign-in page.
 */
import { signOut } from "firebase/auth";
import { useEffect, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { config_patient_status_enum } from "@/schema/generated/enumerations";
import { useMyProfileQuery } from "../profile/useMyProfileQuery";

/** What stands between signing in and the home page: null when nothing does, undefined until that is known. */
type NextStep = "verification" | null | undefined;

export function useNextStep() {
  const { authState, isPatient, isUserAnonymous, setSignInWithRedirectError } = useAuth();
  // Outside a session the id is empty; the query is skipped for anybody who is not a patient.
  const { uid = "", email, emailVerified } = authState.status === "in" ? authState.user : {};
  const [nextStepRequired, setNextStepRequired] = useState<NextStep>();
  // Asks the server even if the cache has a profile, since a status from before could give the
  // wrong step.
  const profile = useMyProfileQuery({ variables: { uid }, fetchPolicy: "network-only", skip: !isPatient });
  const { data, error } = profile;
  // Thrown while rendering, so that the nearest error boundary takes over.
  if (error) throw error;

  useEffect(() => {
    if (!data) return;
    if (data.patient_by_pk?.status === config_patient_status_enum.Complete) {
      setNextStepRequired(null);
    } else if (isProviderSignIn() && !data.account_by_pk) {
      // Signed in with a provider, but never signed up: the sign-in page says so.
      sessionStore.remove("provider-flow");
      // Set before signing out begins, so that the reason is in place when the session ends.
      setSignInWithRedirectError(
        Object.assign(new Error("Email does not exist"), { code: "auth/email-does-not-exist" }),
      );
      signOut(getFirebaseAuth()).catch(reportError);
    } else {
      // An unverified email gives "verification". An account without an email has nothing to
      // verify and gets null.
      setNextStepRequired(email && !emailVerified ? "verification" : null);
    }
  }, [data, email, emailVerified, isUserAnonymous]);

  return { ...profile, nextStepRequired };
}

function isProviderSignIn() {
  return sessionStore.read<{ operationType?: string }>("provider-flow")?.operationType === "login";
}
