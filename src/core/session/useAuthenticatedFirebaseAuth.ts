import { fail } from "../utilities/fail";
import type { AuthContextValue, SignedInState } from "./AuthContext";
import { useAuth } from "./useAuth";

/** The session, for screens that only exist for a signed-in user. */
export function useAuthenticatedFirebaseAuth(): AuthContextValue & { authState: SignedInState } {
  const { authState, ...session } = useAuth();
  if (authState.status !== "in") {
    return fail(
      "User is undefined! This might not be an authenticated context. Please use `useContext(FirebaseAuthContext)` instead.",
    );
  }
  return { ...session, authState };
}
