import { useEffect, useEffectEvent } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { readProviderFlow } from "@/core/session/readProviderFlow";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { useMyProfileQuery } from "../../profile/useMyProfileQuery";
import { refuseStranger } from "../refuseStranger";

/** What stands between signing in and the home page: null when nothing does. */
export type NextStep = "verification" | "profile" | null;

/** The next step, undefined until it is known. Strangers who signed in with a provider are signed out again. */
export function useNextStep(isEmailVerified = false) {
  const { authState, isPatient, setSignInWithRedirectError } = useAuth();
  const user = authState.status === "in" ? authState.user : undefined;
  const variables = { uid: user?.uid ?? "" };
  const profile = useMyProfileQuery({ variables, fetchPolicy: "network-only", skip: !isPatient });
  const { data, error } = profile;
  if (!data && error) throw error;

  const patient = data?.patient_by_pk;
  // Who has a password did sign up, and only left before the record was made.
  const hasPassword = user?.providerData.some(({ providerId }) => providerId === "password");
  const isWithoutAccount = Boolean(data) && !patient && !data?.account_by_pk;
  const isStranger = isWithoutAccount && !hasPassword && readProviderFlow()?.operationType === "login";

  /** Signed in with a provider, but never signed up: the sign-in page says so. */
  const refuse = useEffectEvent(async () => {
    if (!user) return;
    const isCreatedByAttempt = readProviderFlow()?.createdUid === user.uid;
    const refusal = await refuseStranger(user, isCreatedByAttempt);
    sessionStore.remove("provider-flow");
    setSignInWithRedirectError(refusal);
  });
  useEffect(() => {
    if (isStranger) refuse().catch(reportError);
  }, [isStranger]);

  const findStep = (): NextStep | undefined => {
    if (!data || isStranger) return undefined;
    if (patient?.status === "COMPLETE") return null;
    if (user?.email && !user.emailVerified && !isEmailVerified) return "verification";
    return patient ? null : "profile";
  };
  return { ...profile, nextStepRequired: findStep() };
}
