import type { User } from "firebase/auth";
import { useEffect } from "react";
import { addBreadcrumb } from "../errorReporting/addBreadcrumb";
import { reportError } from "../errorReporting/reportError";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";
import { useFunctionsApi } from "../functions/useFunctionsApi";
import { sleep } from "../utilities/sleep";
import { untilIdle } from "../utilities/untilIdle";
import { getHasuraClaims, readSignedInState } from "./readSignedInState";
import { unlinkNonMicrosoftProviders } from "./unlinkNonMicrosoftProviders";
import { watchClaimsSignal } from "./watchClaimsSignal";

/**
 * Has the back end work the roles of a signed-in user out again, at the start and whenever it signals a change. New
 * ones come with a new ID token, which the session follows by itself.
 */
export function useClaimsRefresh(user: User | null, activeTenant: string) {
  const { functionsApiClient } = useFunctionsApi();

  useEffect(() => {
    if (!user) return;
    let last = Promise.resolve();
    let stop = () => {};
    let isStopped = false;
    const isOver = () => isStopped || getFirebaseAuth().currentUser !== user;

    const updateClaims = async (signalTime: number) => {
      if (isOver()) return;
      addBreadcrumb({ category: "auth", level: "info", message: `metadata/${user.uid}/refreshTime changed!` });
      const { data } = await functionsApiClient.post<{ status?: string }>("/setCustomClaims");
      if (data?.status === "updated" || (await isTokenBehind(user, activeTenant, signalTime))) {
        await user.getIdToken(true);
      }
      if (await isOwnStaffSession(user, activeTenant)) await unlinkNonMicrosoftProviders(user);
    };
    const handleSignal = (signalTime: number) => {
      last = last.then(() => retry(() => updateClaims(signalTime), isOver)).catch(reportError);
    };

    const begin = async () => {
      // For most people the page comes before the code that listens. What changes meanwhile is not lost: the first
      // signal comes at once, with the time of the latest change.
      const pause = await getPauseForPage(user, activeTenant);
      if (pause === 0) await untilIdle();
      else await sleep(pause);
      if (!isOver()) stop = watchClaimsSignal(user.uid, handleSignal, reportError);
    };
    begin().catch(reportError);
    return () => {
      isStopped = true;
      stop();
    };
  }, [user, activeTenant, functionsApiClient]);
}

/**
 * Somebody new, or a visitor who has just signed up, can do nothing before the back end has made them a patient. Staff
 * who were dismissed since their last visit should not get further than the first list.
 */
async function getPauseForPage(user: User, tenant: string) {
  const result = await user.getIdTokenResult();
  if (user.isAnonymous) return getHasuraClaims(result, tenant) === undefined ? 0 : 5000;
  const { isAdmin, isPatient } = readSignedInState(user, result, tenant);
  if (isAdmin) return 2500;
  return isPatient ? 5000 : 0;
}

/**
 * Of several devices, or of a page and the one before it, only the first that asks may hear of an update: the others
 * still hold the token from before.
 */
async function isTokenBehind(user: User, tenant: string, signalTime: number) {
  const result = await user.getIdTokenResult();
  return getHasuraClaims(result, tenant) === undefined || Date.parse(result.issuedAtTime) < signalTime;
}

/** Without roles somebody new stands before closed doors, so a first failure is not the end. */
async function retry(action: () => Promise<void>, isOver: () => boolean, pauses = [2_000, 8_000, 30_000]) {
  for (const pause of pauses) {
    try {
      return await action();
    } catch {
      await sleep(pause);
      if (isOver()) return;
    }
  }
  await action();
}

/**
 * The claims of the very user whom the signal was for decide, not the session on the screen: staff may have gone into
 * a patient's account meanwhile, and the patient must not lose the password.
 */
async function isOwnStaffSession(user: User, tenant: string) {
  const isCurrent = () => getFirebaseAuth().currentUser === user;
  if (!isCurrent()) return false;
  const { isAdmin, isParentSession } = readSignedInState(user, await user.getIdTokenResult(), tenant);
  return isCurrent() && isAdmin && !isParentSession;
}
