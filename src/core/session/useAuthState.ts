/*
 * Turns sign-in events into one React state. `followSignIn` reports changes, each starts a read,
 * and `onRead` either shows the result or answers it with a sign-out that leaves the shown state
 * alone. The long effect is set up once per mount, so its callbacks get current values through
 * `now` and `refuse`, and it lends its reader to the next effect through `readSession`. Ended
 * sign-ins and the `provider-flow` entry live in browser storage, where other modules read them
 * too.
 */
import { getAdditionalUserInfo, type IdTokenResult, signOut } from "firebase/auth";
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { addBreadcrumb } from "../errorReporting/addBreadcrumb";
import { reportError } from "../errorReporting/reportError";
import { setReportingUser } from "../errorReporting/setReportingUser";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";
import { useLocalizedRoutes } from "../routes/useLocalizedRoutes";
import { keepDraftsOf } from "../storage/drafts";
import { sessionStore } from "../storage/sessionStore";
import type { AuthState, SignedInState, SignInError } from "./AuthContext";
import { createSessionReader } from "./createSessionReader";
import { followSignIn } from "./followSignIn";
import { readProviderFlow } from "./readProviderFlow";
import { getHasuraClaims } from "./readSignedInState";
import { findEndedSignIn, signOutEverywhere } from "./signOutEverywhere";

interface AuthStateOptions {
  activeTenant: string;
  /** A sign-in at a provider's page is under way: the session stays as it is. */
  isRedirecting: boolean;
  onRefusal: (error: SignInError) => void;
}

/** Who is signed in, and with which roles in the active pharmacy. */
export function useAuthState({ activeTenant, isRedirecting, onRefusal }: AuthStateOptions) {
  const isOnLoginPage = useLocalizedRoutes().isCurrentRoute("login");
  const [authState, setAuthState] = useState<AuthState>({ status: "verifying" });
  // Does nothing until the effect below puts the reader in; effects run in the order they stand,
  // so that one must stay first.
  const readSession = useRef(async () => {});
  const now = useEffectEvent(() => ({ activeTenant, isRedirecting, isOnLoginPage, authState }));
  const refuse = useEffectEvent(onRefusal);

  useEffect(() => {
    let tenantBefore = now().activeTenant;
    const read = createSessionReader({
      getUser: () => getFirebaseAuth().currentUser,
      getTenant: () => now().activeTenant,
      isFrozen: () => now().isRedirecting,
      onRead: (state, result) => {
        const { activeTenant: tenant, authState: before } = now();
        // A read can bring back a user whose sign-in has already ended; showing them would undo
        // the sign-out.
        if (state.status === "in" && findEndedSignIn(state.user)) {
          return void signOut(getFirebaseAuth()).catch(reportError);
        }
        report(state, result, tenant);
        if (before.status === "in") {
          // Losing the admin role counts only for the same person in the same tenant. An admin of
          // A who switches to B as a patient has `tenant` B but `tenantBefore` A, and simply gets
          // the new state.
          const isDismissed = isStillIn(before, state) && before.isAdmin && !state.isAdmin && tenant === tenantBefore;
          // All tabs then read why, this one included.
          if (isDismissed) return void signOutEverywhere("staff-account").catch(reportError);
          // After a dismissal the next read is "out" and finds "staff-account" here; somebody who
          // left by themselves has no reason stored, so nothing is refused.
          const code = state.status === "out" && findEndedSignIn(before.user)?.reason;
          if (code) refuse(Object.assign(new Error("Signed out by the pharmacy"), { code }));
        }
        // Moves on only after the comparison above, and only with a state that is shown.
        tenantBefore = tenant;
        keepDraftsOf(state.status === "in" ? state.user.uid : undefined);
        setAuthState(state);
      },
    });
    readSession.current = read;

    /** The first read may fail without a network; until there is one nothing can be shown. */
    const readPatiently = (pause = 1_000) => {
      read().catch((error) => {
        if (now().authState.status !== "verifying") return reportError(error);
        // Waits 1, 2, 4, then 8 seconds each time. Once a state is shown, a failed read is
        // reported instead and that state stays.
        setTimeout(() => readPatiently(Math.min(2 * pause, 8_000)), pause);
      });
    };
    return followSignIn({
      onReturn: (result) => {
        if (!now().isOnLoginPage) return;
        // Also tells whom this very attempt created.
        const createdUid = getAdditionalUserInfo(result)?.isNewUser ? result.user.uid : undefined;
        // Replaces the whole entry, so a `createdUid` from an earlier attempt goes; `markLogin`
        // below keeps it.
        sessionStore.write("provider-flow", { operationType: "login", createdUid });
      },
      onRefusal: (error) => {
        setAuthState({ status: "out" });
        refuse(error);
      },
      onChange: () => readPatiently(),
    });
  }, []);

  const isFirst = useRef(true);
  useEffect(() => {
    // The first run comes with the mount, when reading is left to `onChange`; only later changes
    // ask again.
    if (isFirst.current) isFirst.current = false;
    else readSession.current().catch(reportError);
  }, [activeTenant, isRedirecting]);

  const markLogin = useEffectEvent(() => {
    // The next-step page tells by this entry that the sign-in began on the login page.
    if (authState.status !== "in" || !isOnLoginPage) return;
    sessionStore.write("provider-flow", { ...readProviderFlow(), operationType: "login" });
  });
  // Coming to the login page is no trigger by itself; the page is looked at only when the state or
  // the redirect changes.
  useEffect(() => markLogin(), [authState, isRedirecting]);

  return authState;
}

function isStillIn(before: SignedInState, state: AuthState): state is SignedInState {
  return state.status === "in" && state.user.uid === before.user.uid;
}

/** Chosen fields only: the user object holds credentials. */
function report(state: AuthState, result: IdTokenResult | undefined, tenant: string) {
  if (state.status !== "in") return setReportingUser(null);
  // What remains in `flags` is logged whole: a sensitive field added to `SignedInState` must be
  // taken out here as well.
  const { token, user, ...flags } = state;
  addBreadcrumb({
    category: "auth",
    level: "info",
    message: "Refreshing state",
    data: {
      authState: { ...flags, uid: user.uid, isAnonymous: user.isAnonymous },
      hasuraClaims: result && getHasuraClaims(result, tenant),
    },
  });
  setReportingUser({ id: user.uid, email: user.email ?? undefined });
}
