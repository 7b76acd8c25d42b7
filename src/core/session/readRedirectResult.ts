import { getRedirectResult, type UserCredential } from "firebase/auth";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";
import { loadRedirectResolver } from "../firebase/loadRedirectResolver";

let result: Promise<UserCredential | null> | undefined;

/**
 * The outcome of a sign-in at a provider's own page that led back to this one: a credential, a failure, or null when
 * there was none. The sign-in service tells it only once; here everybody gets the same answer as long as the page lives.
 */
export function readRedirectResult(): Promise<UserCredential | null> {
  result ??= isRedirectPending() ? askForResult() : Promise.resolve(null);
  return result;
}

async function askForResult() {
  return getRedirectResult(getFirebaseAuth(), await loadRedirectResolver());
}

/** The sign-in library notes a redirect under this name before it leaves the page. */
function isRedirectPending() {
  const { config, name } = getFirebaseAuth();
  try {
    return window.sessionStorage.getItem(`firebase:pendingRedirect:${config.apiKey}:${name}`) !== null;
  } catch {
    return false;
  }
}
