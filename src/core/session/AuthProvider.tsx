import { type ReactNode, useEffect, useMemo, useState } from "react";
import { useTenant } from "../tenant/useTenant";
import { AuthContext, type SignedInState, type SignInError } from "./AuthContext";
import { answerOtherTabs } from "./unsavedWords";
import { useAuthState } from "./useAuthState";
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
  const [isRedirecting, setIsRedirecting] = useState(false);
  const [signInWithRedirectError, setSignInWithRedirectError] = useState<SignInError>();
  const authState = useAuthState({ activeTenant, isRedirecting, onRefusal: setSignInWithRedirectError });
  const user = authState.status === "in" ? authState.user : null;
  const isVerifying = authState.status === "verifying";
  const isLate = useIsLate(isVerifying);

  useReturnFromProvider(() => setIsRedirecting(false));
  useClaimsRefresh(user, activeTenant);

  const person = authState.status === "in" ? (authState.staff?.uid ?? authState.user.uid) : undefined;
  useEffect(() => (person ? answerOtherTabs(person) : undefined), [person]);

  // Drawn again with each address: another value would draw all again that asks who is signed in.
  const session = useMemo(() => {
    const { isAdmin, isPatient, isAcquisitionLead, isParentSession } =
      authState.status === "in" ? authState : ({} as Partial<SignedInState>);
    return {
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
    };
  }, [authState, user, isRedirecting, signInWithRedirectError]);

  if (isVerifying) return isLate ? fallback : null;
  return <AuthContext.Provider value={session}>{children}</AuthContext.Provider>;
}

function useIsLate(isWaiting: boolean) {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = isWaiting ? setTimeout(() => setIsLate(true), 10_000) : undefined;
    return () => clearTimeout(timer);
  }, [isWaiting]);
  return isLate;
}
