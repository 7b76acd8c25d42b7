import { onIdTokenChanged, type UserCredential } from "firebase/auth";
import { addBreadcrumb } from "../errorReporting/addBreadcrumb";
import { reportError } from "../errorReporting/reportError";
import { openFirebaseAuth } from "../firebase/openFirebaseAuth";
import type { SignInError } from "./AuthContext";
import { isFirebaseError } from "./isFirebaseError";
import { readRedirectResult } from "./readRedirectResult";

interface SignInEvents {
  /** Somebody has come back from a provider's page, signed in. */
  onReturn: (result: UserCredential) => void;
  /** Somebody has come back without. */
  onRefusal: (error: SignInError) => void;
  /** Another person, or the same one with a new token; called once at the start too. */
  onChange: () => void;
}

/** Tells what the sign-in service knows of the person at this browser; the answer stops it. */
export function followSignIn({ onReturn, onRefusal, onChange }: SignInEvents) {
  let stop = () => {};
  let isStopped = false;

  const start = async () => {
    const auth = await openFirebaseAuth();
    let isRefused = false;
    // Who comes back from a provider's page is signed in only once the result has been read.
    const result = await readRedirectResult().catch((error) => {
      if (!isFirebaseError(error)) reportError(error);
      else if (!ignoredErrors.includes(error.code)) {
        isRefused = true;
        onRefusal(error);
      }
      return null;
    });
    if (isStopped) return;
    if (result?.user) onReturn(result);
    stop = onIdTokenChanged(auth, () => {
      addBreadcrumb({ category: "auth", level: "info", message: "onIdTokenChanged()" });
      // The first notification only repeats who was there before the failed sign-in.
      if (isRefused) isRefused = false;
      else onChange();
    });
  };
  start().catch(reportError);

  return () => {
    isStopped = true;
    stop();
  };
}

/** Where a provider's page cannot be used, nobody came back from one; who turned back there stays who they were. */
const ignoredErrors = [
  "auth/operation-not-supported-in-this-environment",
  "auth/argument-error",
  "auth/user-cancelled",
  "auth/redirect-cancelled-by-user",
];
