import { getAdditionalUserInfo, type IdTokenResult, onIdTokenChanged, type UserCredential } from "firebase/auth";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { addBreadcrumb } from "../errorReporting/addBreadcrumb";
import { reportError } from "../errorReporting/reportError";
import { setReportingUser } from "../errorReporting/setReportingUser";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";
import { useLocalizedRoutes } from "../routes/useLocalizedRoutes";
import { sessionStore } from "../storage/sessionStore";
import { useTenant } from "../tenant/useTenant";
import { AuthContext, type AuthState, type SignedInState, type SignInError } from "./AuthContext";
import { createSessionReader } from "./createSessionReader";
import { isFirebaseError } from "./isFirebaseError";
import { readProviderFlow } from "./readProviderFlow";
import { readRedirectResult } from "./readRedirectResult";
import { getHasuraClaims } from "./readSignedInState";
import { useClaimsRefresh } from "./useClaimsRefresh";
import { useReturnFromProvider } from "./useReturnFromProvider";

interface AuthProviderProps {
  children: ReactNode;
  /** Shown when nobody can say for ten seconds who is signed in, for instance without a network. */
  fallback: ReactNode;
}

/** Knows who is signed in and with which roles; draws its children once that is known. */
export function AuthProvider({ children, fallback }: AuthProviderProps) {
  const { activeTenant } = useTenant();
  const isOnLoginPage = useLocalizedRoutes().isCurrentRoute("login");
  const [authState, setAuthState] = useState<AuthState>({ status: "verifying" });
  const [isRedirecting, setIsRedirecting] = useState(false);
  const [signInWithRedirectError, setSignInWithRedirectError] = useState<SignInError>();
  const isLate = useIsLate(authState.status === "verifying");

  const isVerifying = authState.status === "verifying";
  const now = useRef({ activeTenant, isRedirecting, isVerifying });
  now.current = { activeTenant, isRedirecting, isVerifying };

  const [readSession] = useState(() =>
    createSessionReader({
      getUser: () => getFirebaseAuth().currentUser,
      getTenant: () => now.current.activeTenant,
      isFrozen: () => now.current.isRedirecting,
      onRead: (state, result) => {
        report(state, result, now.current.activeTenant);
        setAuthState(state);
      },
    }),
  );

  /** The first read may fail without a network; until there is one nothing can be shown. */
  const readPatiently = (pause = 1_000) => {
    readSession().catch((error) => {
      if (now.current.isVerifying) setTimeout(() => readPatiently(Math.min(2 * pause, 8_000)), pause);
      else reportError(error);
    });
  };

  useEffect(() => {
    let stop = () => {};
    let isStopped = false;
    const refuse = (error: unknown) => {
      if (!isFirebaseError(error)) return reportError(error);
      if (ignoredRedirectErrors.includes(error.code)) return;
      setAuthState({ status: "out" });
      setSignInWithRedirectError(error);
    };

    const start = async () => {
      let isRefused = false;
      // Who comes back from a provider's page is signed in only once the result has been read.
      const result = await readRedirectResult().catch((error) => {
        isRefused = isFirebaseError(error) && !ignoredRedirectErrors.includes(error.code);
        refuse(error);
        return null;
      });
      if (isStopped) return;
      if (result?.user && isOnLoginPage) markProviderSignIn(result);
      stop = onIdTokenChanged(getFirebaseAuth(), () => {
        addBreadcrumb({ category: "auth", level: "info", message: "onIdTokenChanged()" });
        // The first notification only repeats who was there before the failed sign-in.
        if (isRefused) isRefused = false;
        else readPatiently();
      });
    };
    start().catch(reportError);
    return () => {
      isStopped = true;
      stop();
    };
  }, []);

  const isFirst = useRef(true);
  useEffect(() => {
    if (isFirst.current) isFirst.current = false;
    else readSession().catch(reportError);
  }, [activeTenant, isRedirecting]);

  const user = authState.status === "in" ? authState.user : null;

  useEffect(() => {
    // The next-step page tells by this entry that the sign-in began on the login page.
    if (user && isOnLoginPage) sessionStore.write("provider-flow", { ...readProviderFlow(), operationType: "login" });
  }, [authState, isRedirecting]);

  useReturnFromProvider(() => setIsRedirecting(false));
  useClaimsRefresh(user, activeTenant);

  if (isVerifying) return isLate ? fallback : null;

  const { isAdmin, isPatient, isAcquisitionLead, isParentSession } =
    authState.status === "in" ? authState : ({} as Partial<SignedInState>);
  return (
    <AuthContext.Provider
      value={{
        authState,
        isAdmin,
        isPatient,
        isAcquisitionLead,
        isParentSession,
        isUserAnonymous: !user || user.isAnonymous,
        isRedirecting,
        setIsRedirecting,
        signInWithRedirectError,
        setSignInWithRedirectError,
      }}
    >
      {children}
    </AuthContext.Provider>
  );
}

/** Where a provider's page cannot be used, nobody came back from one; who turned back there stays who they were. */
const ignoredRedirectErrors = [
  "auth/operation-not-supported-in-this-environment",
  "auth/argument-error",
  "auth/user-cancelled",
  "auth/redirect-cancelled-by-user",
];

/** Also tells whom this very attempt at a provider created. */
function markProviderSignIn(result: UserCredential) {
  const createdUid = getAdditionalUserInfo(result)?.isNewUser ? result.user.uid : undefined;
  sessionStore.write("provider-flow", { operationType: "login", createdUid });
}

function useIsLate(isWaiting: boolean) {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = isWaiting ? setTimeout(() => setIsLate(true), 10_000) : undefined;
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return isLate;
}

/** Chosen fields only: the user object holds credentials. */
function report(state: AuthState, result: IdTokenResult | undefined, tenant: string) {
  if (state.status !== "in") return setReportingUser(null);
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
