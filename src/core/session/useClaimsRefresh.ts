import type { User } from "firebase/auth";
import { useEffect } from "react";
import { addBreadcrumb } from "../errorReporting/addBreadcrumb";
import { reportError } from "../errorReporting/reportError";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";
import { useFunctionsApi } from "../functions/useFunctionsApi";
import { getHasuraClaims, readSignedInState } from "./readSignedInState";
import { unlinkNonMicrosoftProviders } from "./unlinkNonMicrosoftProviders";
import { watchClaimsSignal } from "./watchClaimsSignal";

/** Has the back end work the roles of a signed-in user out again, at the start and whenever it signals a change. */
export function useClaimsRefresh(
  user: User | null,
  activeTenant: string,
  readSession: (forceRefresh: boolean) => Promise<void>,
) {
  const { functionsApiClient } = useFunctionsApi();

  useEffect(() => {
    if (!user) return;
    let last = Promise.resolve();
    const updateClaims = async () => {
      addBreadcrumb({ category: "auth", level: "info", message: `metadata/${user.uid}/refreshTime changed!` });
      const { data } = await functionsApiClient.post<{ status?: string }>("/setCustomClaims");
      await readSession(data?.status === "updated");
      if (await isOwnStaffSession(user, activeTenant)) await unlinkNonMicrosoftProviders(user);
    };
    let stop = () => {};
    let isStopped = false;
    const begin = async () => {
      const hasRoles = getHasuraClaims(await user.getIdTokenResult(), activeTenant) !== undefined;
      // Whoever has none waits for them; for all others the page comes before the code that listens.
      if (hasRoles) await new Promise((resolve) => setTimeout(resolve, pauseForPage));
      if (isStopped) return;
      const handleSignal = () => {
        last = last.then(() => retry(updateClaims, () => isStopped)).catch(reportError);
      };
      stop = watchClaimsSignal(user.uid, handleSignal, reportError);
    };
    begin().catch(reportError);
    return () => {
      isStopped = true;
      stop();
    };
  }, [user, activeTenant]);
}

const pauseForPage = 5000;

/** Without roles somebody new stands before closed doors, so a first failure is not the end. */
async function retry(action: () => Promise<void>, isStopped: () => boolean, pauses = [2_000, 8_000]): Promise<void> {
  try {
    await action();
  } catch (error) {
    const [pause, ...others] = pauses;
    if (pause === undefined || isStopped()) throw error;
    await new Promise((resolve) => setTimeout(resolve, pause));
    if (!isStopped()) await retry(action, isStopped, others);
  }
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
