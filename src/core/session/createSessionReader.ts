import type { IdTokenResult, User } from "firebase/auth";
import type { AuthState } from "./AuthContext";
import { readSignedInState } from "./readSignedInState";

interface SessionSource {
  getUser: () => User | null;
  getTenant: () => string;
  /** While a sign-in at a provider's page is under way the session stays as it is. */
  isFrozen: () => boolean;
  onRead: (state: AuthState, result?: IdTokenResult) => void;
}

/**
 * Reads the session from the sign-in service. Reads may overlap and end in any order: one whose user or tenant is no
 * longer the one it began with is dropped, and so is one that a later read has overtaken.
 */
export function createSessionReader({ getUser, getTenant, isFrozen, onRead }: SessionSource) {
  let begun = 0;
  let latestShown = 0;

  return async function readSession() {
    if (isFrozen()) return;
    begun += 1;
    const own = begun;
    const user = getUser();
    const tenant = getTenant();
    const result = await user?.getIdTokenResult();
    if (isFrozen() || own < latestShown || getUser() !== user || getTenant() !== tenant) return;
    latestShown = own;
    onRead(user && result ? readSignedInState(user, result, tenant) : { status: "out" }, result);
  };
}
