import { FirebaseError } from "firebase/app";
import { getRedirectResult, type UserCredential } from "firebase/auth";
import { getFirebaseAuth } from "../firebase/getFirebaseAuth";
import { loadRedirectResolver } from "../firebase/loadRedirectResolver";
import { sleep } from "../utilities/sleep";

let result: Promise<UserCredential | null> | undefined;

/**
 * The outcome of a sign-in at a provider's own page that led back to this one: a credential, a failure, or null when
 * there was none. The sign-in service tells it only once; here everybody gets the same answer as long as the page lives.
 */
export function readRedirectResult(): Promise<UserCredential | null> {
  result ??= isRedirectPending() ? askForResult() : Promise.resolve(null);
  return result;
}

/** The provider's frame may never answer, for instance behind a strict firewall; people can still sign in otherwise. */
const patience = 8_000;

async function askForResult() {
  const ask = async () => getRedirectResult(getFirebaseAuth(), await loadRedirectResolver());
  const giveUp = async () => {
    await sleep(patience);
    throw new FirebaseError("auth/network-request-failed", "The provider's frame did not answer");
  };
  return Promise.race([ask(), giveUp()]);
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
