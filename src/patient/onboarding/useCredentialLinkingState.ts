import { type AuthError, fetchSignInMethodsForEmail, type OAuthCredential, OAuthProvider } from "firebase/auth";
import { useEffect, useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import type { SignInError } from "@/core/session/AuthContext";
import { isFirebaseError } from "@/core/session/isFirebaseError";
import { readRedirectResult } from "@/core/session/readRedirectResult";
import { useAuth } from "@/core/session/useAuth";

/** Somebody signed in at a provider with an address that already has an account here: the two can be linked. */
export interface CredentialLinkingState {
  email: string;
  /** How the address signs in so far, such as "password" or "google.com". */
  methods: string[];
  pendingCredential: OAuthCredential;
}

/** What the last provider sign-in left to link: null when nothing, undefined until that is known. */
export function useCredentialLinkingState(): CredentialLinkingState | null | undefined {
  const { signInWithRedirectError, setSignInWithRedirectError } = useAuth();
  const [state, setState] = useState<CredentialLinkingState | null>();

  useEffect(() => {
    let isLeft = false;
    void findCredentialToLink(signInWithRedirectError)
      .catch((error) => {
        reportError(error);
        return null;
      })
      .then((found) => !isLeft && setState(found));
    return () => {
      isLeft = true;
    };
  }, [signInWithRedirectError]);

  // The error has been read by then; the next page must not repeat it.
  useEffect(() => () => setSignInWithRedirectError(undefined), [setSignInWithRedirectError]);

  return state;
}

async function findCredentialToLink(knownError: SignInError | undefined): Promise<CredentialLinkingState | null> {
  const error = await readRedirectResult().then(
    () => null,
    (failure) => failure,
  );
  if (!isFirebaseError(error)) return null;
  const cause = error.code === "auth/operation-not-supported-in-this-environment" ? knownError : error;
  return cause?.code === "auth/account-exists-with-different-credential"
    ? describe(cause as unknown as AuthError)
    : null;
}

async function describe(error: AuthError): Promise<CredentialLinkingState | null> {
  const pendingCredential = OAuthProvider.credentialFromError(error);
  const { email } = error.customData;
  if (!pendingCredential || !email) {
    reportError(new Error("A provider's account is taken, but it did not tell its credential or address"));
    return null;
  }
  return { email, methods: await fetchSignInMethodsForEmail(getFirebaseAuth(), email), pendingCredential };
}
